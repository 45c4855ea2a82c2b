/*
 * Makes a number field out of a text field. Typed text is filtered to digits, read as a number and
 * clamped into the range; isTyping_ keeps that result from being written back over the text until
 * the field is left.
 */
#include "engine/ui/IntegerField.h"

#include "engine/ui/TextField.h"

#include <algorithm>
#include <charconv>

namespace engine {
namespace {

/// Too large a number gives the largest there is; no number gives 0.
int ReadWhole(const std::string& text) {
    // Stays 0 when nothing can be read, as with "" or "-". 3000000000 still fits here and is cut
    // to 2147483647 by the clamp below.
    long long value = 0;
    const auto result = std::from_chars(text.data(), text.data() + text.size(), value);
    if (result.ec == std::errc::result_out_of_range)
        value = text.starts_with('-') ? std::numeric_limits<int>::min() : std::numeric_limits<int>::max();
    return static_cast<int>(
        std::clamp<long long>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

} // namespace

IntegerField::IntegerField() {
    input_ = AddPart<TextField>("integer-input");
    input_->SetValueWithoutNotify("0");
    input_->SetReplaced(true);
    input_->OnChange({this, "value"}, [this](ValueChangedEvent<std::string>& event) {
        // Listeners further up should hear of the number, not of the text inside.
        event.StopPropagation();
        std::string digits;
        // With a low bound below 0, "-1a2-" becomes "-12"; otherwise it becomes "12".
        for (const char c : event.value)
            if ((c >= '0' && c <= '9') || (c == '-' && digits.empty() && low_ < 0))
                digits += c;
        if (digits != event.value)
            input_->SetValueWithoutNotify(digits);
        isTyping_ = true; // a number that is half typed is not corrected
        SetValue(ReadWhole(digits));
        isTyping_ = false;
    });
    // With a range from 10, typing 5 stores 10 but leaves 5 on show; leaving the field brings up
    // the 10.
    input_->On<BlurEvent>({this, "value"}, [this] { ValueShown(); });
}

void IntegerField::SetRange(int low, int high) {
    low_ = low;
    // A high bound below the low one is raised to it: 5 and 3 give 5 to 5.
    high_ = std::max(low, high);
    SetValueWithoutNotify(value_);
}

void IntegerField::ReadAttributes(const Attributes& attributes) {
    Field::ReadAttributes(attributes);
    // The range comes first, so that the value is clamped by the new bounds.
    SetRange(attributes.Whole("low-value", low_), attributes.Whole("high-value", high_));
    if (attributes.Has("value"))
        SetValueWithoutNotify(attributes.Whole("value"));
}

int IntegerField::Allowed(int value) const {
    return std::clamp(value, low_, high_);
}

void IntegerField::ValueShown() {
    if (!isTyping_)
        input_->SetValueWithoutNotify(std::to_string(value_));
}

} // namespace engine
