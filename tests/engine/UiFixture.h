/*
 * Gives each UI test a fresh panel, simulated input and an owner for handlers, with helpers that
 * place elements, let time pass and move the pointer in panel coordinates. The members build on
 * one another, files before panel before input, so their order must stay.
 */
#pragma once

#include "engine/base/Files.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"

#include <gtest/gtest.h>

#include <string>

/// A panel with the game's own styles, and hands to use it with.
class UiTest : public testing::Test {
protected:
    engine::Files files{{GAME_DATA, GAME_ASSETS}};
    engine::Panel panel{files};
    engine::Input input{panel};
    engine::UiOwner owner;

    /// An element of a size at a place of the panel.
    template <typename T = engine::Element>
    T& Place(engine::Element& parent, const std::string& name, float x, float y, float width, float height) {
        // Absolute, so that siblings do not shift each other.
        T& element = parent.Add<T>();
        element.name = name;
        element.Set(engine::style::Position, engine::PositionKind::Absolute);
        element.SetLeft(x);
        element.SetTop(y);
        element.SetSize(width, height);
        return element;
    }
    void Run(double seconds) {
        // The small margin absorbs rounding in the sum: 0.1 seconds are five steps, not six.
        for (double passed = 0; passed < seconds - 1e-6; passed += 0.02)
            panel.Update(0.02);
    }
    void MoveTo(const engine::Element& element) {
        input.MovePointer(panel.ToScreen(element.WorldBound().Centre()));
    }
    void ClickOn(const engine::Element& element) {
        // New elements need a layout before their centre is known.
        panel.Update(0);
        MoveTo(element);
        input.PressPointer();
        input.ReleasePointer();
        panel.Update(0);
    }
    void Drag(engine::Vec2 from, engine::Vec2 to, int steps = 10) {
        input.MovePointer(panel.ToScreen(from));
        input.PressPointer();
        // Ends exactly at the goal; ten steps take 0.2 seconds.
        for (int i = 1; i <= steps; ++i) {
            input.MovePointer(
                panel.ToScreen(engine::Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps))));
            panel.Update(0.02);
        }
        input.ReleasePointer();
        panel.Update(0);
    }
};
