/*
 * Draws a route as one track with two transparent progress bars over it, one for the player and
 * one for a rival, and a round marker at the end of each. Both percent setters go through Move,
 * which keeps a bar and its marker at the same value. Whether the rival is seen, and as what, is
 * set apart from its progress by SetOpponenSlideActivity. Marks for the collectibles hang on the
 * player's bar and are also kept in a list, so that a new set can replace the old one.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels.Route;

namespace Korvalo.Game.Screens.InGame;

/// <summary>How far along the route the player is, and a rival.</summary>
public sealed class LevelProgressSliderHandler : UIElement
{
    private const float MarkerSize = 52f;

    private static readonly Colour OpponentColour = Palette.Blue;
    private static readonly Colour FairyColour = Palette.Berry;

    private readonly ProgressBar _player = new("way") { Place = Place.Fill(), Ground = Surfaces.Plain(Colour.Clear, 0f) };
    private readonly ProgressBar _opponent = new("rival's way")
    {
        Place = Place.Fill(),
        Ground = Surfaces.Plain(Colour.Clear, 0f),
        Filling = Surfaces.Plain(OpponentColour.WithAlpha(0.55f), 0f),
    };

    private readonly Shape _playerMarker = MakeMarker("Bike", Palette.Flame);
    private readonly Shape _opponentMarker = MakeMarker("Bike", OpponentColour);
    private readonly List<UIElement> _prevSecretCollectibles = [];

    public LevelProgressSliderHandler()
        : base("progress")
    {
        IsTouchable = false;
        // Later children lie on top, so the player's marker covers the rival's when both are at
        // the same point.
        Children.Add([new Shape(Surfaces.Plain(Palette.Chip, 9f)) { Place = Place.Fill() }, _opponent, _player, MakeGoal(), _opponentMarker, _playerMarker]);
        // The rival starts hidden; its percent can be set meanwhile, but nothing of it shows until
        // it is switched on.
        SetOpponenSlideActivity(false, SliderMode.Bike);
    }

    /// <param name="percent">From 0 at the start to 1 at the goal.</param>
    public void SetPlayerSliderPercent(float percent) => Move(_player, _playerMarker, percent);

    /// <inheritdoc cref="SetPlayerSliderPercent"/>
    public void SetOpponenSliderPercent(float percent) => Move(_opponent, _opponentMarker, percent);

    public void SetOpponenSlideActivity(bool setActive, SliderMode mode)
    {
        _opponentMarker.IsActiveItself = setActive;
        // Only a Bike rival gets a filled bar. Storm and Fairy show the marker alone.
        _opponent.IsActiveItself = setActive && mode == SliderMode.Bike;
        _opponentMarker.Style = _opponentMarker.Style with { Fill = mode == SliderMode.Fairy ? FairyColour : OpponentColour };
        ((IconImage)_opponentMarker.Children[0]).Icon = Icons.Find(mode switch
        {
            SliderMode.Storm => "Storm",
            SliderMode.Fairy => "Fairy",
            _ => "Bike",
        });
    }

    /// <summary>Marks where the level's money boxes lie.</summary>
    public void SetSecretCollectibles(IReadOnlyList<PathPosition> positions)
    {
        // Clearing first makes a repeated call replace the marks instead of piling them up.
        RemoveCollectibles();
        foreach (PathPosition position in positions)
        {
            // The place counts from the bar's middle: on a bar 600 wide, 0.25 gives 600 * -0.25 =
            // -150. The width is read here once, so the bar needs its final size before this call.
            var mark = new IconImage("MoneyBox", 34f) { Place = Place.Centre(right: _player.Rect.Size.X * (position.Percentage01 - 0.5f)) };
            _player.Children.Add(mark);
            _prevSecretCollectibles.Add(mark);
        }
    }

    public void RemoveCollectibles()
    {
        foreach (UIElement mark in _prevSecretCollectibles) mark.DestroyNow();
        // Emptied so that the next call does not destroy the same marks again.
        _prevSecretCollectibles.Clear();
    }

    private static Shape MakeMarker(string icon, Colour colour) => new(Surfaces.Plain(colour, MarkerSize * 0.5f) with { Edge = Palette.Cream, EdgeWidth = 4f })
    {
        Place = Place.Left(0f, MarkerSize, MarkerSize).About(Spot.Centre),
        Children = { new IconImage(icon, 30f) { Place = Place.Centre() } },
    };

    private static Shape MakeGoal() => new(Surfaces.Plain(Palette.Chip, MarkerSize * 0.5f))
    {
        Place = Place.Right(-MarkerSize * 0.5f, MarkerSize, MarkerSize),
        Children = { new IconImage("Goal", 32f) { Place = Place.Centre(), Colour = Palette.Cream } },
    };

    private static void Move(ProgressBar bar, Shape marker, float percent)
    {
        float place = Math.Clamp(percent, 0f, 1f);
        // Compared after clamping, so going from 1.2 to 1.5 changes nothing and is skipped.
        if (place == bar.Value) return;
        bar.Value = place;
        // With both anchors on one point the marker stays at its fraction of the track even if the
        // track changes its width; a value of 0.25 puts its centre a quarter of the way along.
        marker.Rect.AnchorMin = marker.Rect.AnchorMax = new Vector2(place, 0.5f);
        marker.Rect.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Who the second marker stands for.</summary>
    public enum SliderMode
    {
        Bike = 0,
        Storm = 1,
        Fairy = 2,
    }
}
