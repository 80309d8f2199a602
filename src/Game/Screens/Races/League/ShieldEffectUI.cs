/*
 * Covers the screen with a dimmed ground, the news of a saved step and a tap area that closes it
 * all. The constructor builds the fixed parts; OnEnabled, which needs the World, moves the
 * selection to the tap area, lets the news grow and adds the glitter. Close destroys the screen
 * and gives the selection back to the menu's continue button, if there is a menu.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Screens.Rewards;

namespace Korvalo.Game.Screens.Races.League;

/// <summary>Tells over the whole screen that a shield has kept the player's step. A press ends it.</summary>
internal sealed class ShieldEffectUI : UIElement
{
    private const float AppearSeconds = 0.24f;

    /// <summary>Over the bars of the menu.</summary>
    private const int DrawingOrder = 20;

    private static readonly TextStyle Shout = TextStyles.Hero with { Lean = 10f, Wraps = false, Alignment = TextAlignment.Centre, ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.7f) };

    private readonly TapArea closeButton = new();
    private readonly UIElement _news = new("news") { Place = Place.Fill() };

    public ShieldEffectUI()
        : base("shield used")
    {
        Place = Place.Fill();
        SortingOrder = DrawingOrder;
        closeButton.Clicked = Close;
        _news.Children.Add([new ShieldBadge(460f) { Place = Place.Centre(460f, 460f, up: 80f) }, new Label("Saved!", Shout) { Place = Place.Centre(up: -250f) }]);
        Children.Add([new Shape(Surfaces.Dim) { Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach, -LayoutBox.Reach) }, _news, closeButton]);
    }

    protected override void OnEnabled()
    {
        PopupController.SelectOnScreen(closeButton);
        // The easing overshoots, so the news swells a little beyond full size before it settles at
        // 1.
        World!.Tweens.Run(0f, 1f, AppearSeconds, Appear).With(Easing.EaseOutBack).InRealTime();
        var glitter = new ParticleImage(World.Assets.Load<Template>("effects/glitter.json")) { Place = Place.Centre(0f, 0f, up: 80f) };
        _news.Children.Add(glitter);
        glitter.Play();
    }

    private void Close()
    {
        Destroy();
        if (MainMenuUI.Instance is { } menu) PopupController.SelectOnScreen(menu.ContinueButton);
    }

    private void Appear(float size)
    {
        // A press within the 0.24 seconds destroys the screen while the tween may still be
        // running, so a late call must leave the scale alone.
        if (!IsDestroyed) _news.Rect.LocalScale = new Vector3(size, size, 1f);
    }
}
