/*
 * Builds a row of tabs from their descriptions and keeps one of them lit. A tab is lit either from
 * outside, by the state of the menu, or by a click or a step to its neighbour, which also runs the
 * tab's action. Descriptions, buttons and the state map share one index, so their order must stay
 * the same.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The tabs at the foot of the menu.</summary>
public sealed class NavigationBarUI : UIElement
{
    public const float Height = 156f;

    private const float TabWidth = 208f;
    private const float Overlap = 6f;

    private readonly NavigationBarButtonUI.Args[] _buttonArgs;
    private readonly NavigationBarButtonUI[] _buttons;
    private readonly Dictionary<MainMenuState, int> _buttonMap = [];
    private int _activeIndex;

    public NavigationBarUI(params NavigationBarButtonUI.Args[] buttons)
        : base("tabs")
    {
        _buttonArgs = buttons;
        _buttons = [.. buttons.Select((args, index) => new NavigationBarButtonUI(index, args) { Chosen = OnButtonClicked })];
        for (int i = 0; i < buttons.Length; i++)
        {
            // Add throws on a key it already has, so a state may belong to one tab only.
            foreach (MainMenuState state in buttons[i].SubStates) _buttonMap.Add(state, i);
        }

        Place = Place.BottomLeft(0f, 0f);
        Layout = new RowLayout(-Overlap);
        Children.Add([.. _buttons]);
        SetActive(0);
    }

    /// <summary>Leaves room beside the tabs: where there is little width, they are narrower.</summary>
    public void FitInto(float width)
    {
        // The overlap is added back because neighbours cover each other by it. Six tabs in a width
        // of 900 get 150 + 6 = 156 each; from 1212 on they keep their full 208.
        float tab = MathF.Min(TabWidth, width / _buttons.Length + Overlap);
        foreach (NavigationBarButtonUI button in _buttons) button.BestSize = button.BestSize with { X = tab };
    }

    /// <summary>Lights the tab of a state, or the first one where the state has none.</summary>
    public void SetAccordingToState(MainMenuState state) => SetActive(_buttonMap.GetValueOrDefault(state));

    public void ShowNotification(bool isShown, MainMenuState state)
    {
        if (_buttonMap.TryGetValue(state, out int index)) _buttons[index].ShowNotification(isShown);
    }

    /// <summary>
    /// Stops at the last tab without wrapping round; there it runs that tab's action again.
    /// </summary>
    public void SelectNextTab() => OnButtonClicked(Math.Min(_activeIndex + 1, _buttons.Length - 1));

    public void SelectPreviousTab() => OnButtonClicked(Math.Max(_activeIndex - 1, 0));

    private void OnButtonClicked(int index)
    {
        // The action goes first, so the chosen tab ends up lit even if the action lights another.
        _buttonArgs[index].OnClick();
        SetActive(index);
    }

    private void SetActive(int index)
    {
        _activeIndex = index;
        foreach (NavigationBarButtonUI button in _buttons) button.SetActive(button.Index == index);
    }
}
