/*
 * Shows the player's trophies and, below them, the league matches won and lost. The texts are read
 * whenever it is enabled and not in between, so a change meanwhile shows only the next time.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.League;

namespace Korvalo.Game.Screens.Races.Ranked;

/// <summary>The player's trophies in large figures, and the matches that brought them.</summary>
internal sealed class TrophyCount : UIElement
{
    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false, HasEvenFigures = true, Alignment = TextAlignment.Right };

    private readonly Label _trophies = new("", Shout) { Place = Place.AlongTop(148f) };
    private readonly Label _record = new("", TextStyles.Body with { Weight = 800, Wraps = false, HasEvenFigures = true });

    public TrophyCount()
        : base("trophies")
    {
        IsTouchable = false;
        Children.Add([_trophies, new Shape(Surfaces.Chip) { Place = Place.TopRight(0f, 160f), Layout = new RowLayout { Padding = new Insets(24f, 8f, 24f, 8f) }, Children = { _record } }]);
    }

    protected override void OnEnabled()
    {
        // Without saved data this shows 0. The format groups the digits in the manner of the
        // current culture: 12500 is "12,500" in English.
        _trophies.Text = $"<color=#FFC933><sprite name=Trophy></color> {LocalDataManager.Instance?.Trophies ?? 0:N0}";
        _record.Text = $"{LeagueManager.GetLeagueWins()} won, {LeagueManager.GetLeagueLosses()} lost";
    }
}
