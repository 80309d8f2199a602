using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <content>The buttons in the corners, which the pages share.</content>
public partial class InGameUIController
{
    private const int SortingOrder = 20;

    /// <summary>On phones held upright. All four have to stand side by side.</summary>
    private const float RailGrowth = 1.3f;

    private static readonly NavigationButtonArgs?[] NoButtons = new NavigationButtonArgs?[CornerButtons.Count];

    private readonly CornerButtons _corners = new();
    private int? _appearId;

    /// <summary>A pointer stands on one of them.</summary>
    internal bool IsPointedAt => _corners.IsPointedAt;

    /// <summary>Gives the buttons their work. Those without any are hidden.</summary>
    /// <param name="args">One for each button; the last is the most likely way on.</param>
    /// <param name="delay">Seconds until they appear.</param>
    public void SetNavigationButtons(IReadOnlyList<NavigationButtonArgs?> args, float delay)
    {
        if (args.Count != CornerButtons.Count)
        {
            D.LogError($"Wrong amount of navigation button args provided! Was: {args.Count}, should be: {CornerButtons.Count}", this);
            return;
        }

        _corners.Set(args);
        HoldNavigationButtons(delay);
        if (delay <= 0f) ShowNavigationButtons();
    }

    public void HideAllNavigationButtons() => SetNavigationButtons(NoButtons, 0f);

    public void ShowNavigationButtons()
    {
        _appearId = null;
        _corners.Rise();
        SetNavigationButtonsPressBlocked(false);
        FocusMainButton();
    }

    /// <summary>The next press of a key leads on.</summary>
    internal void FocusMainButton()
    {
        if (_corners.Main.IsActiveItself) PopupController.SelectOnScreen(_corners.Main);
    }

    /// <summary>Keeps them away until they are revealed.</summary>
    /// <param name="seconds">After which they come back by themselves, if above 0.</param>
    public void HoldNavigationButtons(float seconds = 0f)
    {
        World.Tweens.Cancel(_appearId);
        _appearId = seconds > 0f ? World.Tweens.Call(seconds, ShowNavigationButtons).Id : null;
        _corners.Lower();
        SetNavigationButtonsPressBlocked(true);
    }

    public void RevealNavigationButtons() => ShowNavigationButtons();

    public void SetNavigationButtonsPressBlocked(bool isBlocked) => _corners.BlockPresses(isBlocked);

    private void AddCorners() =>
        Object.Children.Add(new Canvas("corners") { SortingOrder = SortingOrder, Children = { new LayoutBox { Children = { new PageRoom(RailGrowth) { Children = { _corners } } } } } });
}
