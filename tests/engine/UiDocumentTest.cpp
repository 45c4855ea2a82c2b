/*
 * Turns small XML documents into element trees and checks what comes out: templates, repetition, a
 * custom element type, translated texts, error messages and a document that belongs to a scene
 * object. The XML goes into a temporary folder added as a root to the fixture's files, so the
 * panel finds it by name. A document used as a template must therefore be written before the page
 * that needs it is opened.
 */
#include "engine/UiFixture.h"

#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UserInterface.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <unistd.h>

using namespace engine;

namespace {

/// Takes its children from a template, its text from an attribute.
class RecordRow : public Element {
public:
    // The order matters: Bind looks for "title" among the children that LoadTemplate has just
    // made.
    RecordRow() {
        LoadTemplate("row");
        Bind(*this);
    }
    Ref<Label> title{this, "title"};

protected:
    void ReadAttributes(const Attributes& attributes) override {
        Element::ReadAttributes(attributes);
        // Relies on the constructor having bound title; the second argument is the text of a row
        // without the attribute.
        title->SetText(attributes.Text("my_Title", "default_value"));
    }
};

class DocumentTest : public UiTest {
protected:
    // The process id keeps test programs that run side by side out of each other's folders.
    DocumentTest() {
        folder = std::filesystem::temp_directory_path() / ("ui-test-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder / "layouts");
        files.AddRoot(folder);
    }
    ~DocumentTest() override { std::filesystem::remove_all(folder); }
    // The unnamed stream is closed at the end of its statement, so the file is complete before the
    // panel reads it.
    Element& Open(const std::string& name, const std::string& text) {
        std::ofstream(folder / "layouts" / (name + ".xml")) << text;
        return panel.Open(name);
    }
    std::filesystem::path folder;
};

} // namespace

TEST_F(DocumentTest, TemplatesSlotsAndRepetition) {
    Element& root = Open("page", R"(<ui>
        <template name="card" title="none" look="plain">
          <Element class="card {look}"><Label name="title" text="{title}"/><Element name="body"><slot/></Element></Element>
        </template>
        <repeat id="bank shop" text="Silver bank|Tackle shop">
          <card name="{id}" title="{text}" class="extra"><Button name="{id}-button" text="{unknown}"/></card>
        </repeat>
        <repeat count="3" from="0"><Element name="circle{i}"/></repeat>
        <card/>
    </ui>)");
    // Two cards, three circles and the bare card make 6; the template and the repeats leave no
    // element of their own.
    ASSERT_EQ(root.ChildCount(), 6);
    Element* shop = root.Find("shop");
    ASSERT_TRUE(shop);
    EXPECT_TRUE(shop->HasClass("card") && shop->HasClass("plain") && shop->HasClass("extra"));
    // Ids are parted at the space and texts at the bar, then paired by position, so a text may
    // contain spaces.
    EXPECT_EQ(shop->Find<Label>("title")->Text(), "Tackle shop");
    // The button lands where the slot stands, inside "body"; a placeholder without a value stays
    // as written.
    EXPECT_EQ(shop->FindPath<Button>("body/shop-button")->Text(), "{unknown}");
    EXPECT_TRUE(root.Find("circle0") && root.Find("circle2") && !root.Find("circle3"));
    EXPECT_EQ(root.Child(5).Find<Label>()->Text(), "none");
}

TEST_F(DocumentTest, OwnElementsAreNamedInFullAndFillThemselves) {
    Open(
        "row",
        R"(<ui><Element><Element name="content-wrapper"><Label name="title"/><Label name="price"/></Element></Element></ui>)");
    ElementTypes::Add<RecordRow>("Test.Records.RecordRow");
    Element& root =
        Open("page", R"(<ui><Test.Records.RecordRow my_Title="Pike"/><Test.Records.RecordRow/></ui>)");
    EXPECT_EQ(root.Child(0).ChildCount(), 2);
    EXPECT_EQ(static_cast<RecordRow&>(root.Child(0)).title->Text(), "Pike");
    EXPECT_EQ(static_cast<RecordRow&>(root.Child(1)).title->Text(), "default_value");
}

TEST_F(DocumentTest, TextsFollowTheLanguageUntilCodeReplacesThem) {
    std::string language = "en";
    panel.SetTranslator([&](const std::string& key) { return key + "-" + language; });
    Element& root =
        Open("page",
             R"(<ui><Label name="a" text="@Bank"/><Label name="b" text="@Shop"/><Label name="c" text="a@b"/>
        <DropDown choices="@One|Two" index="0"/></ui>)");
    EXPECT_EQ(root.Find<Label>("a")->Text(), "Bank-en");
    // A text set by code cuts the tie to its key, so later translations leave "12" alone.
    root.Find<Label>("b")->SetText("12");
    language = "ru";
    panel.Translate();
    // The second pass must start from the key again; translating the last result would give
    // "Bank-ru-ru".
    panel.Translate();
    EXPECT_EQ(root.Find<Label>("a")->Text(), "Bank-ru");
    EXPECT_EQ(root.Find<Label>("b")->Text(), "12");
    EXPECT_EQ(root.Find<Label>("c")->Text(), "a@b");
    EXPECT_EQ(root.Find<DropDown>()->Value(), "One-ru");
}

TEST_F(DocumentTest, DamagedDocumentsSayWhere) {
    // Without an exception the answer is empty, no search finds anything in it, and the check
    // fails.
    const auto message = [&](const std::string& text) -> std::string {
        try {
            Open("broken", text);
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_NE(message("<ui>\n<Label>\n</ui>").find("broken, line 3"), std::string::npos);
    EXPECT_NE(message("<ui><template name='a'><a/></template><a/></ui>").find("uses itself"),
              std::string::npos);
    EXPECT_THROW(panel.Open("nothing"), std::runtime_error);
}

TEST_F(DocumentTest, AScenesDocumentIsSwitchedWithItsObject) {
    std::ofstream(folder / "layouts/switched.xml") << R"(<ui><Button name="ok" text="OK"/></ui>)";
    SceneServices services;
    // The copy is made after the temporary folder became a root, so the scene can find the
    // document too.
    services.files = std::make_shared<Files>(files);
    Scene scene(services);
    auto& user = scene.Add<UserInterface>("interface");
    auto& notice = scene.Add<LayoutDocument>("notice", "switched", 3);
    Button* ok = notice.Root().Find<Button>("ok");
    ASSERT_TRUE(ok);
    user.Update();
    EXPECT_TRUE(ok->IsShown());
    notice.Object().SetActive(false);
    EXPECT_FALSE(ok->IsShown());
    notice.Object().SetActive(true);
    EXPECT_TRUE(ok->IsShown());
    EXPECT_EQ(notice.Root().Find<Button>("ok"), ok) << "the elements last";
    notice.Object().Destroy();
    scene.Advance(0.02);
    EXPECT_FALSE(user.GetPanel().Root().Find("ok"));
}
