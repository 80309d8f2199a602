using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Developers;

/// <summary>A strip of cheats for developers. The screen that is seen says which: it hands them over whenever it opens.</summary>
public sealed class ContextBasedCheatMenu : Singleton<ContextBasedCheatMenu>
{
    /// <summary>Over all screens, below popups.</summary>
    private const int SortingOrder = 360;

    private const float Height = 64f;

    /// <summary>From the top of the screen, below the counters.</summary>
    private const float Top = 130f;

    private static readonly ButtonSize Small = ButtonSize.Small with { LeastWidth = 90f, PaddingLeft = 18f, PaddingRight = 18f };

    private readonly UIElement buttonParent = new("cheats") { Layout = new RowLayout(8f) };
    private readonly List<GenericButton> spawnedButtons = [];

    /// <summary>Off until somebody switches it on in the cheat menu.</summary>
    public new bool IsEnabled { get; private set; }

    public void ToggleEnabled()
    {
        IsEnabled = !IsEnabled;
        if (!IsEnabled) OnViewClosed();
    }

    /// <summary>Shows the cheats of a screen in place of those before.</summary>
    /// <param name="yAnchorOffset">How far the strip's lower and upper edge stand higher than usual, as shares of the screen.</param>
    public void SetNewButtons(IReadOnlyList<ContextCheat> cheats, Vector2 yAnchorOffset = default)
    {
        OnViewClosed();
        if (!IsEnabled) return;
        buttonParent.Place = Place.Top(Top - yAnchorOffset.Y * 1080f, null, Height);
        foreach (ContextCheat cheat in cheats)
        {
            var button = new GenericButton(cheat.Text, cheat.buttonAction) { Size = Small };
            spawnedButtons.Add(button);
            buttonParent.Children.Add(button);
        }
    }

    /// <summary>The screen has gone, and its cheats with it.</summary>
    public void OnViewClosed()
    {
        foreach (GenericButton button in spawnedButtons) button.Destroy();
        spawnedButtons.Clear();
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) Object.Children.Add(new Canvas("cheats") { SortingOrder = SortingOrder, Children = { new LayoutBox { Children = { buttonParent } } } });
    }

    /// <param name="Text">What its button says.</param>
    public sealed record ContextCheat(string Text, Action buttonAction);
}
