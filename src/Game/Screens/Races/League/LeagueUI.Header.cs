/*
 * Builds the top of the league screen and keeps it up to date: the badge and name of the player's
 * division, the countdown of the season and the race totals. The constructor calls MakeHeader
 * once, and ArrangeHeader places the parts anew whenever Arrange runs. SetLeagueStats writes the
 * totals and compares the division with lastRank, which OnEnabled may have set just before. If
 * they differ, the badge turns over after a delay, and TurnBadge swaps picture and name halfway.
 * SetTimer runs the countdown, whose end leads to BeginSeason a second later.
 */
using System.Numerics;
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Online.Analytics;
using Korvalo.Game.Online.League;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Races.Ranked;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Races.League;

/// <content>The player's division, and the numbers of the season.</content>
internal sealed partial class LeagueUI
{
    private const float BadgeSize = 212f;
    private const float NewRankDelay = 2f;
    private const float BadgeTurnSeconds = 0.5f;
    private const float UprightTop = 90f;

    /// <summary>
    /// Has to stand above Division: static fields are initialised in the order they are written,
    /// and Division takes its shadow from here.
    /// </summary>
    private static readonly Colour Depth = Palette.Ink9.WithAlpha(0.55f);
    private static readonly TextStyle Division = TextStyles.Big with { Size = 112f, Spacing = -0.035f, Wraps = false, ShadowDrop = 7f, Shadow = Depth, OutlineWidth = 5f, Outline = Palette.Ink9.WithAlpha(0.45f) };
    private static readonly TextStyle Season = TextStyles.Body with { Weight = 700, Wraps = false, HasEvenFigures = true };
    private static readonly TextStyle Count = TextStyles.Body with { Size = 34f, Weight = 800, Wraps = false, HasEvenFigures = true };

    private readonly UIElement _header = new("header");
    private readonly UIElement _chips = new("numbers");
    private readonly UIElement rankAnimator = new("badge") { Place = Place.TopLeft(44f, 34f, BadgeSize, BadgeSize).About(Spot.Centre) };
    private readonly IconImage rankImage = new("Rank0", BadgeSize) { Place = Place.Fill() };
    private readonly Label divisionText = new("", Division) { Place = Place.TopLeft(282f, 56f) };
    private readonly Label seasonText = new("", Season);
    private readonly Label timeLeftText = new("", Season);
    private readonly Label winsText = new("", Count);
    private readonly Label losesText = new("", Count);
    private ParticleImage? newRankReachedPs;
    private ParticleImage? confettiParticles;
    private CountdownTimer? timer;

    /// <summary>The division that the badge last showed.</summary>
    private int lastRank;

    /// <summary>
    /// The badge's turn, including the wait before it. SetLeagueStats cancels it before it decides
    /// on a new one.
    /// </summary>
    private int? _turning;
    /// <summary>
    /// The delayed call of BeginSeason. OnDisabled cancels it, so a screen that is left within that
    /// second doesn't enable itself again.
    /// </summary>
    private int? _ending;

    private void MakeHeader()
    {
        // The turn scales rankAnimator and not the picture, so the burst that SwitchRank adds
        // beside the picture is scaled with it.
        rankAnimator.Children.Add(rankImage);
        MakeShieldButton();
        _chips.Children.Add([new UIElement("races") { Layout = new RowLayout(14f), Children = { MakeChip(winsText), MakeChip(losesText), new GenericButton("", MatchHistoryContentUI.Open) { Size = ShieldSize, Icon = "History" } } }, shieldButton]);
        _header.Children.Add(
        [
            rankAnimator,
            divisionText,
            MakeSeason(),
            _chips,
        ]);
    }

    /// <summary>On a ground of its own: white clouds drift by behind it.</summary>
    private Shape MakeSeason() =>
        new(Surfaces.Chip) { Place = Place.TopLeft(276f, 176f), Layout = new RowLayout(32f) { Padding = new Insets(22f, 6f, 22f, 6f) }, IsTouchTarget = false, Children = { seasonText, timeLeftText } };

    private static Shape MakeChip(Label text) =>
        new(Surfaces.Chip) { BestSize = new Vector2(0f, 72f), Layout = new RowLayout { Padding = new Insets(24f, 0f, 24f, 0f), Alignment = Spot.Centre }, IsTouchTarget = false, Children = { text } };

    private void ArrangeHeader()
    {
        // The chips are placed within the header, so its shift moves them too: held upright, they
        // begin at 90 + 276 = 366 from the top, and stand in a column instead of a row.
        _header.Place = Place.Fill(top: IsUpright ? UprightTop : 0f);
        _chips.Place = Place.TopLeft(60f, 276f);
        _chips.Layout = IsUpright ? new ColumnLayout(14f) { Alignment = Spot.TopLeft } : new RowLayout(14f);
    }

    private void SetTimer()
    {
        // The old countdown loses its listeners before it stops, so it can't write a time or end a
        // season any more once another has taken its place.
        timer?.RemoveAllListeners();
        timer?.Stop();
        timer = League.GetSeasonTimeLeft();
        // Listeners are added before the start, so that they hear the first update as well.
        timer.TimerUpdateString += WriteTimeLeft;
        timer.TimerEnd += OnSeasonEnded;
        timer.Start();
    }

    /// <summary>The calendar may be a moment behind the countdown.</summary>
    private void OnSeasonEnded() => _ending = World!.Tweens.Call(1f, BeginSeason).InRealTime().Id;

    private void WriteTimeLeft(string time) => timeLeftText.Text = $"Season ends in <sprite name=Stopwatch> {time}";

    private void SetLeagueStats()
    {
        LeagueSaveData season = League.GetLeagueSaveData;
        winsText.Text = $"Total Wins: {season.TotalWins}";
        losesText.Text = $"Total Losses: {season.TotalLosses}";
        seasonText.Text = $"Season {League.GetSeasonNumber()}";
        int rank = League.leagueData.GetDivisionIndex(season.CurrentWins);
        // A turn that is cancelled halfway would leave the badge narrow, so its scale is reset
        // too.
        World!.Tweens.Cancel(_turning);
        rankAnimator.Rect.LocalScale = Vector3.One;
        if (rank == lastRank)
        {
            // The division is the same, but the number of wins beyond the ladder may have changed,
            // so the name is written again.
            ShowRank();
            return;
        }

        // Set before the turn, so for a while lastRank is ahead of the badge. If the stats are set
        // again in that time, the ranks match, the turn is cancelled and the new badge appears at
        // once.
        lastRank = rank;
        FirebaseAnalytics.SetRankReached(rank);
        // A lower division turns the badge as well. The picture changes about 2.25 seconds from
        // here: the delay of 2 and half of the turn.
        _turning = World.Tweens.Run(0f, 1f, BadgeTurnSeconds, TurnBadge).After(NewRankDelay).InRealTime().Id;
    }

    /// <summary>The badge turns over, and its other side is the new division's.</summary>
    private void TurnBadge(float way)
    {
        // A frame may miss 0.5 exactly, so any later one will do. Once the picture has the new
        // name, the comparison keeps the burst from starting again on each frame.
        if (way >= 0.5f && rankImage.Icon?.Name != League.leagueData.leagueDivisions[lastRank].RankSprite) SwitchRank();
        // The width falls from 1 to 0 at the middle and grows back, which hides the change of
        // picture, while the height swells to 1.15. At way 0.25 they are about 0.71 and 1.11.
        rankAnimator.Rect.LocalScale = new Vector3(MathF.Abs(MathF.Cos(MathF.PI * way)), 1f + 0.15f * MathF.Sin(MathF.PI * way), 1f);
    }

    private void SwitchRank()
    {
        ShowRank();
        // Loaded at the first change of division, then kept and played again.
        if (newRankReachedPs is null) rankAnimator.Children.Add(newRankReachedPs = new ParticleImage(World!.Assets.Load<Template>("effects/stage_burst.json")) { Place = Place.Centre(0f, 0f) });
        newRankReachedPs.Play();
    }

    private void ShowRank()
    {
        LeagueDivision division = League.leagueData.leagueDivisions[lastRank];
        int beyond = League.GetWinDifferenceFromLegend();
        rankImage.Icon = Icons.Find(division.RankSprite);
        divisionText.Text = beyond != 0 ? $"{division.Name} +{beyond}" : division.Name;
        divisionText.Colour = division.TextColor;
    }
}
