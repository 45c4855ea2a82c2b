#pragma once

#include "engine/ui/Element.h"

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class RefBase {
public:
    RefBase(const RefBase&) = delete;
    RefBase& operator=(const RefBase&) = delete;

protected:
    enum class Need { Always, Maybe };

    RefBase(UiOwner* owner, std::string path, Need need) : path_(std::move(path)), need_(need) {
        owner->refs_.push_back(this);
    }
    virtual ~RefBase() = default;
    [[noreturn]] void FailUnbound() const {
        throw std::logic_error("the element \"" + path_ + "\" is used before its owner was bound");
    }

    std::string path_;
    Need need_;

private:
    friend class UiOwner;
    /// False when it is missing.
    virtual bool Resolve(Element& root) = 0;
};

/// A member that names an element of the screen's document:
///
///     Ref<Button> take{this, "take-button"};
///     Ref<Label> price{this, "rod-card/price"}; // the first "price" below the first "rod-card"
///
/// Use it like a pointer after `Bind`.
template <typename T>
class Ref : public RefBase {
public:
    Ref(UiOwner* owner, std::string path) : Ref(owner, std::move(path), Need::Always) {}

    T* Get() const {
        if (!element_)
            FailUnbound();
        return element_.get();
    }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    /// Whether the document has it.
    explicit operator bool() const { return isFound_; }

protected:
    Ref(UiOwner* owner, std::string path, Need need) : RefBase(owner, std::move(path), need) {}

private:
    bool Resolve(Element& root) override {
        T* found = root.FindPath<T>(path_);
        isFound_ = found != nullptr;
        element_ = found ? std::static_pointer_cast<T>(found->shared_from_this()) : std::make_shared<T>();
        return isFound_ || need_ == Need::Maybe;
    }

    std::shared_ptr<T> element_;
    bool isFound_ = false;
};

/// An element that some documents leave out: ask `if (ref)` where it matters.
template <typename T>
class OptionalRef : public Ref<T> {
public:
    OptionalRef(UiOwner* owner, std::string path) : Ref<T>(owner, std::move(path), RefBase::Need::Maybe) {}
};

/// All elements of one name, in document order, or a numbered row: "circle#" finds circle1, circle2, … (or
/// from circle0 on). At least one must be there.
template <typename T>
class RefList : public RefBase {
public:
    RefList(UiOwner* owner, std::string name) : RefBase(owner, std::move(name), Need::Always) {}

    [[nodiscard]] std::size_t size() const { return elements_.size(); }
    T& operator[](std::size_t position) const { return *elements_.at(position); }
    auto begin() const { return elements_.begin(); }
    auto end() const { return elements_.end(); }

private:
    bool Resolve(Element& root) override {
        elements_.clear();
        const auto mark = path_.find('#');
        if (mark == std::string::npos) {
            for (T* found : root.FindAll<T>(path_))
                elements_.push_back(std::static_pointer_cast<T>(found->shared_from_this()));
            return !elements_.empty();
        }
        for (int number = 0;; ++number) {
            auto name = path_;
            T* found = root.Find<T>(name.replace(mark, 1, std::to_string(number)));
            if (found)
                elements_.push_back(std::static_pointer_cast<T>(found->shared_from_this()));
            else if (number > 0)
                return !elements_.empty();
        }
    }

    std::vector<std::shared_ptr<T>> elements_;
};

} // namespace engine
