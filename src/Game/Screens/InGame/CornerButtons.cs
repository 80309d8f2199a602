/*
 * Shows up to four navigation buttons along the bottom of a page and brings them in with an
 * animation. Set fills the fixed slots from a list, Lower hides the buttons and turns touches off,
 * and Rise turns touches on, lays the rows out again and runs the appearance. Every button carries
 * its own animator, and one shared enabler drives them all, so Lower and Rise both stop its
 * running routines before they start anything new.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Screens.Framework.Widgets;
using static Korvalo.Game.Screens.Framework.Tweens.TweenAnimationData;
using Corner = Korvalo.Game.Screens.Framework.Widgets.GenericCornerButton.Orientation;

namespace Korvalo.Game.Screens.InGame;

/// <summary>The four ways on from a page: one at the left, three at the right, the last of them the most likely.</summary>
internal sealed class CornerButtons : UIElement
{
    public const int Count = 4;

    private const float RiseSeconds = 0.26f;
    private const float SecondsApart = 0.05f;
    private const float Depth = 170f;

    private readonly GenericCornerButton[] _buttons = [new(Corner.BottomLeft), new(), new(), new(isMain: true)];
    private readonly UIViewAnimationEnabler _appearance;

    public CornerButtons()
        : base("corners")
    {
        Place = Place.Fill();
        // With runOnEnable off, becoming active doesn't start the animation; Rise does.
        _appearance = new UIViewAnimationEnabler { NormalAnimators = [.. _buttons.Select(AddAnimator)], AnimationNormalAppearDelay = SecondsApart, runOnEnable = false };
        Components.Add(_appearance);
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

    /// <summary>
    /// The last slot, whether or not a button is shown there at the moment.
    /// </summary>
    public GenericButton Main => _buttons[^1];

    public bool IsPointedAt => Array.Exists(_buttons, static button => button is { IsActive: true, IsHovered: true });

    /// <summary>
    /// The list needs at least four entries: index 0 goes to the left corner, 1 to 3 to the right
    /// row. A null hides its button, which then keeps its former text, icon and callback until the
    /// slot is filled again.
    /// </summary>
    public void Set(IReadOnlyList<NavigationButtonArgs?> args)
    {
        for (int i = 0; i < Count; i++)
        {
            GenericButton button = _buttons[i];
            button.IsActiveItself = args[i] is not null;
            if (args[i] is not { } wanted) continue;
            // The main slot is tested first, so an ad placed there keeps the highlighted look and
            // is told apart by its icon alone.
            button.SetText(button == Main ? GenericButtonType.Highlight : wanted.IsAd ? GenericButtonType.Free : GenericButtonType.Default, wanted.Text);
            button.Icon = wanted.IsAd ? "Ad" : wanted.Icon;
            button.OnClick = wanted.OnClick;
        }
    }

    public void BlockPresses(bool isBlocked)
    {
        foreach (GenericButton button in _buttons) button.SetPressBlocked(isBlocked);
    }

    /// <summary>Out of sight and out of reach.</summary>
    public void Lower()
    {
        IsTouchable = false;
        _appearance.StopAllRoutines();
        _appearance.Hide();
    }

    /// <summary>They can be pressed before they have arrived. None rises too far, or the world would show beneath it.</summary>
    public void Rise()
    {
        IsTouchable = true;
        _appearance.StopAllRoutines();

        // Each rises to where it belongs, and not to where it was when it was last sent away.
        foreach (SceneObject row in Children) ((UIElement)row).MarkLayout();
        // The movement is relative and ends at an offset of zero, so the resting places have to be
        // settled before Run.
        LayoutNow();
        _appearance.Run();
    }

    private static TweenAnimator AddAnimator(UIElement button)
    {
        TweenAnimationData rise = new() { tweenType = TweenType.Move, moveAbsolute = false, from3D = new Vector3(0f, -Depth, 0f), to3D = Vector3.Zero, duration = RiseSeconds, easeType = EaseType.easeOutCubic };
        // Both fades last 0 seconds: a button appears or vanishes at once, and only the rise is
        // seen as movement.
        TweenAnimationData show = new() { tweenType = TweenType.Fade, from = 1f, duration = 0f }, hide = new() { tweenType = TweenType.Fade, to = 0f, duration = 0f };
        var animator = new TweenAnimator
        {
            sequences =
            [
                new() { type = TweenAnimator.Type.Appear, steps = { new() { target = button, data = rise }, new() { target = button, data = show } } },
                new() { type = TweenAnimator.Type.Hide, steps = { new() { target = button, data = hide } } },
            ],
        };
        button.Components.Add(animator);
        return animator;
    }
}
