/*
 * Shows the player's sponsors, the bonuses they bring and a list of milestones. When it is
 * enabled, Arrange lays it out for a wide or an upright screen, and Rebuild then fetches the newly
 * unlocked milestones, writes the header, makes the rows and scrolls to the one that matters. The
 * pops come later, once the show animation is complete, and wait for the list if it isn't ready. A
 * change of size runs Arrange alone and leaves the rows as they are.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>What sponsors bring: what they do so, and the way to more of it.</summary>
public sealed class SponsorTrackContentUI : BaseCustomContent
{
    private const float SlabWidth = 720f;

    /// <summary>Both columns of figures fit beside each other then.</summary>
    private const float UprightFigures = 0.84f;

    /// <summary>Rows above the one that the player should look at.</summary>
    private const int RowsAbove = 2;

    /// <summary>Seconds between rows that swell.</summary>
    private const float PopGap = 0.08f;

    private static readonly TextStyle Count = TextStyles.Hero with { Spacing = -0.05f, HasEvenFigures = true, Wraps = false };
    private static readonly TextStyle Figures = TextStyles.Big with { Spacing = -0.04f, HasEvenFigures = true, Wraps = false };
    private static readonly TextStyle Small = TextStyles.Note with { Size = 34f, Weight = 800, LineHeight = 1.05f };

    private readonly SlabShape[] _leaning = [.. Framework.Slab.Make(SlabWidth).OfType<SlabShape>()];
    private readonly Shape _level = new(Surfaces.Slab with { Lean = 0f });
    private readonly Label _sponsorCount = new("", Count);
    private readonly UIElement _bonuses = new("bonuses");
    private readonly Label _coinBonus = new("", Figures);
    private readonly Label _blueprintBonus = new("", Figures);
    private readonly Label _coinJackpotChance = new("", Figures);
    private readonly Label _blueprintJackpotChance = new("", Figures);
    private readonly ScrollList<SponsorRow> _scrollRect = new(static () => new SponsorMilestoneElementUI(), name: "milestones")
    {
        CellSize = new(0f, 118f),
        Spacing = new(0f, 24f),
        Padding = new Insets(0f, 62f, 0f, 190f),
    };

    private readonly GenericButton _back;
    private readonly GenericButton _tutorialButton;
    /// <summary>
    /// Sorted by sponsors required, and in the same order as the list's rows: an index found here
    /// is also used for scrolling and for GetRow.
    /// </summary>
    private List<SponsorRow> _milestones = [];

    public SponsorTrackContentUI()
        : base("sponsors")
    {
        Place = Place.Fill();
        _back = new GenericButton("Back", CloseFromContent) { Size = ButtonSize.LeftRail, Place = Place.BottomLeft(0f, 0f, 300f) };
        _tutorialButton = new GenericButton("", Explain) { Icon = "Info", Size = ButtonSize.LeftRail with { LeastWidth = 190f }, Place = Place.BottomLeft(286f, 0f) };
        _bonuses.Children.Add([Pair(_coinBonus, "more\ncoins"), Pair(_blueprintBonus, "more\nparts"), Pair(_coinJackpotChance, "jackpot\nchance"), Pair(_blueprintJackpotChance, "jackpot\nchance")]);
        Children.Add([.. _leaning, _level, _scrollRect, _sponsorCount, _bonuses]);
        Children.Add([_tutorialButton, _back]);
        SizeChanged += Arrange;
    }

    /// <summary>
    /// The lowest new milestone, as the rows are sorted; -1 if none is new.
    /// </summary>
    private int FirstNewlyUnlockedIndex => _milestones.FindIndex(static row => row.IsNewlyUnlocked);

    /// <summary>The rows that swell have come to rest by now, so they can be seen to do so.</summary>
    public override void OnShowAnimationComplete()
    {
        World!.UI.Select(_back);
        PlayUnlockedPops();
    }

    /// <summary>Shows the track as it is now. What is new is so only once.</summary>
    public void Rebuild()
    {
        // Asked for once per rebuild and then kept in the rows, because the pops need the marks
        // after this method has ended.
        List<SponsorMilestone> unlocked = SponsorTrack.ConsumeUnlockedMilestones();
        int sponsors = SponsorTrack.TotalSponsors;
        SetHeader(sponsors);
        if (SponsorTrack.Track is not { } track)
        {
            D.Log("SponsorTrackContentUI: no sponsor track to show");
            return;
        }

        int reached = 0;
        _milestones = [];
        // OfType leaves out null entries. The order matters: the search for the next milestone,
        // the share and the scrolling all rely on lower ones coming first.
        foreach (SponsorMilestone milestone in track.milestones.OfType<SponsorMilestone>().OrderBy(static step => step.SponsorsRequired))
        {
            // True for the first milestone above the player's count. If two need the same number,
            // only the first of them is next, as the second finds an unreached row before it.
            bool isNext = milestone.SponsorsRequired > sponsors && _milestones.TrueForAll(row => row.Milestone.SponsorsRequired <= sponsors);
            // Measures from the last reached milestone, not from zero. With milestones at 10, 25
            // and 50 and 16 sponsors, the middle one gets (16 - 10) / (25 - 10) = 0.4 and the
            // others 0. The cast keeps the division from being cut to a whole number.
            float share = isNext ? (sponsors - reached) / (float)(milestone.SponsorsRequired - reached) : 0f;
            _milestones.Add(new SponsorRow(milestone, track.GetBuffDescription(milestone), sponsors, unlocked.Contains(milestone), share));
            if (milestone.SponsorsRequired <= sponsors) reached = milestone.SponsorsRequired;
        }

        ScrollToNextMilestone();
    }

    public void SetHeader(int sponsors)
    {
        (string coin, string part) = (Helpers.GetIconString(IconNames.Coin), Helpers.GetIconString(IconNames.Blueprint));
        _sponsorCount.Text = $"{Helpers.GetIconString(IconNames.Sponsor)} {sponsors}<size=60><color=#{Palette.Mist.ToHex()}>/{SponsorTrack.MaxSponsors}</color></size>";
        // A multiplier of 1 means no bonus, so 1 is taken off: 1.25 is handed on as 0.25. The
        // jackpot chances below are printed as they are.
        _coinBonus.Text = $"{coin} {SponsorTrack.FormatBonusMultiplier(SponsorTrack.CoinMultiplier - 1f)}";
        _blueprintBonus.Text = $"{part} {SponsorTrack.FormatBonusMultiplier(SponsorTrack.BlueprintMultiplier - 1f)}";
        _coinJackpotChance.Text = $"{coin} {SponsorTrack.CoinJackpotChance}%";
        _blueprintJackpotChance.Text = $"{part} {SponsorTrack.BlueprintJackpotChance}%";
    }

    /// <summary>Begins with what is new, or else with what comes next.</summary>
    public void ScrollToNextMilestone()
    {
        int next = FirstNewlyUnlockedIndex;
        // In a sorted list the number of reached rows is the index of the first unreached one.
        // With five reached, next is 5 and the list begins at row 3; near the start, Math.Max
        // keeps it at 0.
        if (next < 0) next = _milestones.Count(static row => row.IsReached);
        _scrollRect.Show(_milestones, Math.Max(0, next - RowsAbove));
    }

    public void PlayUnlockedPops()
    {
        // Without rows there is nothing to swell yet, so the list is told to call this method
        // again when it is ready.
        if (!_scrollRect.IsReady)
        {
            _scrollRect.Ready = PlayUnlockedPops;
            return;
        }

        int popped = 0;
        for (int i = 0; i < _milestones.Count; i++)
        {
            // A row that has no element at the moment is skipped, and popped isn't raised then,
            // since the arguments aren't evaluated on null. The rows that do swell thus follow at
            // 0, 0.08 and 0.16 seconds, without gaps.
            if (_milestones[i].IsNewlyUnlocked) ((SponsorMilestoneElementUI?)_scrollRect.GetRow(i))?.PlayUnlockedPop(PopGap * popped++);
        }
    }

    protected override void OnEnabled()
    {
        Arrange();
        Rebuild();
    }

    private static UIElement Pair(Label figure, string meaning) => new("bonus")
    {
        Layout = new RowLayout(22f),
        Children = { figure, new Label(meaning, Small) { Colour = Palette.Mist } },
    };

    /// <summary>Shows what upgrades are good for, and comes back.</summary>
    private void Explain()
    {
        // Checked before closing, so that this screen stays open if there is no menu or no garage
        // to go to.
        if (MainMenuUI.Instance is not { CustomizeBikeUI: { } garage } menu)
        {
            D.LogError("SponsorTrackContentUI: no garage to show the upgrade tutorial from");
            return;
        }

        CloseFromContent();
        // The menu's method is handed over as the way back to this track.
        garage.ShowUpgradeTutorialExplainer(menu.OpenSponsorTrack);
    }

    private void Arrange()
    {
        // A square screen counts as wide.
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        foreach (SlabShape part in _leaning) part.IsActiveItself = !isUpright;
        _level.IsActiveItself = isUpright;
        _scrollRect.IsLeaning = !isUpright;
        // Cells are made larger by the factor that the scale below takes off again: 490 / 0.84 is
        // about 583, which is shown as 490. Two columns therefore fill 980.
        _bonuses.Layout = isUpright ? new GridLayout { CellSize = new(490f / UprightFigures, 124f), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 2 } : new ColumnLayout(26f) { Alignment = Spot.TopLeft };
        _sponsorCount.Place = isUpright ? Place.TopLeft(60f, 70f) : Place.TopLeft(80f, 64f);
        _bonuses.Place = isUpright ? Place.TopLeft(60f, 270f, 980f / UprightFigures, 260f) : Place.TopLeft(92f, 290f);
        _bonuses.Rect.LocalScale = isUpright ? new Vector3(UprightFigures, UprightFigures, 1f) : Vector3.One;
        float top = 560f;
        // The slab starts above the upper edge and is higher by the same amount, so it ends at
        // 560, where the upright list begins.
        _level.Place = Place.AlongTop(top + LayoutBox.ReachAbove, -LayoutBox.ReachAbove, -LayoutBox.Reach, -LayoutBox.Reach);

        // The higher the screen, the further to the right its first row stands.
        _scrollRect.Place = isUpright ? Place.Fill(50f, top, 50f) : Place.Fill(906f, 0f, 80f + Slab.FindOverhang(Rect.Size.Y));
    }
}
