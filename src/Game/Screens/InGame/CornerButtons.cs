using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Corner = Korvalo.Game.Screens.Framework.Widgets.GenericCornerButton.Orientation;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The four ways on from a page: one at the left, three at the right, the last of them the most likely.</summary>
internal sealed class CornerButtons : UIElement
{
    public const int Count = 4;

    private const float RiseSeconds = 0.26f;
    private const float Depth = 170f;

    private readonly GenericCornerButton[] _buttons = [new(Corner.BottomLeft), new(), new(), new(isMain: true)];
    private readonly Action<float> _lower;
    private int? _riseId;

    public CornerButtons()
        : base("corners")
    {
        Place = Place.Fill();
        _lower = depth => Rect.AnchoredPosition = new System.Numerics.Vector2(0f, -depth);
        Children.Add(
        [
            new UIElement("left") { Place = Place.BottomLeft(0f, 0f), Layout = new RowLayout { Alignment = Spot.BottomLeft }, Children = { _buttons[0] } },
            new UIElement("right")
            {
                Place = Place.BottomRight(0f, 0f),
                Layout = new RowLayout(-14f) { Alignment = Spot.BottomRight },
                Children = { _buttons[1], _buttons[2], _buttons[3] },
            },
        ]);
    }

    public GenericButton Main => _buttons[^1];

    public void Set(IReadOnlyList<NavigationButtonArgs?> args)
    {
        for (int i = 0; i < Count; i++)
        {
            GenericButton button = _buttons[i];
            button.IsActiveItself = args[i] is not null;
            if (args[i] is not { } wanted) continue;
            button.SetText(button == Main ? GenericButtonType.Highlight : wanted.IsAd ? GenericButtonType.Free : GenericButtonType.Default, wanted.Text);
            button.Icon = wanted.IsAd ? "Ad" : wanted.Icon;
            button.OnClick = wanted.OnClick;
        }
    }

    public void BlockPresses(bool isBlocked)
    {
        foreach (GenericButton button in _buttons) button.SetPressBlocked(isBlocked);
    }

    /// <summary>Out of sight, below the screen.</summary>
    public void Lower()
    {
        World!.Tweens.Cancel(_riseId);
        _lower(Depth);
    }

    /// <summary>They can be pressed before they have arrived. None rises too far, or the world would show beneath it.</summary>
    public void Rise()
    {
        World!.Tweens.Cancel(_riseId);
        _riseId = World.Tweens.Run(Depth, 0f, RiseSeconds, _lower).With(Easing.EaseOutCubic).InRealTime().Id;
    }
}
