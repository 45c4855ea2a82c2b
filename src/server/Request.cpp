/*
 * Brings values from clients into a limited form and wraps data as cloud messages.
 */
#include "server/Request.h"

#include "engine/base/Text.h"

#include <cmath>

namespace server {

double ToReal(const engine::Json& value) {
    const double number = value.is_number() ? value.get<double>() : engine::json::ToFloat(value);
    // NaN fails this test as well and becomes 0.
    return std::isfinite(number) ? number : 0;
}

std::string Request::Text(std::size_t position, std::size_t longest) const {
    return CleanText(At(position), longest);
}

void Request::AnswerCloud(Table table, engine::Json data) const {
    Answer(CloudMessage(table, std::move(data)));
}

std::string CleanText(const engine::Json& value, std::size_t longest) {
    const std::string line = engine::text::ToPlainLine(engine::json::ToText(value));
    // The cut comes last, so `longest` counts just what is left without control characters and
    // outer blanks.
    return engine::text::Prefix16(engine::text::TrimTyped(line), longest);
}

engine::Json CloudMessage(Table table, engine::Json data) {
    return {{"type", PacketTypes::cloudMessage}, {"cloudType", table}, {"data", std::move(data)}};
}

} // namespace server
