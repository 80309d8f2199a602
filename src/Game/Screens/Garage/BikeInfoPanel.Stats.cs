/*
 * Fills four bars with a bike's stats, each scaled between the least and greatest display values
 * in the bike data. SetSliders does the work: for each stat it compares the present level with the
 * one a previewed stage would allow, and sends both values to the bar. It also stores the
 * previewed stage, which ShowStageAndSponsors reads, so it has to run first. BikeStats values
 * index names, labels, bars and ranges alike, so their orders must match.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <content>The four bars. All bikes share their scale.</content>
public sealed partial class BikeInfoPanel
{
    private static readonly string[] StatNames = ["Acceleration", "Rotation", "Top speed", "Jump"];
    private static readonly TextStyle StatStyle = new() { Size = 34f, Weight = 800, LineHeight = 1.2f, Spacing = -0.02f, Wraps = false };

    private float[] _least = [];
    private float[] _most = [];

    /// <summary>In the order of <see cref="BikeStats"/>.</summary>
    public StatSlider[] Sliders { get; } = [new(), new(), new(), new()];

    /// <summary>The names that stand beside them.</summary>
    public Label[] StatLabels { get; } = [.. StatNames.Select(static name => new Label(name, StatStyle))];

    private static string IncreaseMark => $" <sprite name={IconNames.Chevron} color=#{(GameData.Instance?.UIColorsSO.PositiveColor ?? Palette.Green).ToHex()}>";

    public void RefreshSliders(bool instant) => SetSliders(_previewStage, instant, useDelay: false);

    /// <param name="previewStage">The place of the stage whose gain is shown; -1 for none.</param>
    /// <param name="useDelay">Tells for a moment how the bike differs from what was shown before.</param>
    public void SetSliders(int previewStage, bool instant, bool useDelay)
    {
        _previewStage = previewStage;
        if (Bikes?.BikeDataStorageSO is not { } data || !Bikes.IsListed(DisplayedBike)) return;
        // The ranges are read once, at the first listed bike, and kept; an empty array means that
        // they are still missing.
        if (_least.Length == 0) (_least, _most) = (data.GetDisplayMinimumValueForEachStat(), data.GetDisplayMaximumValueForEachStat());
        BikeUpgradeLevel levels = Levels;
        for (int i = 0; i < Sliders.Length; i++)
        {
            var stat = (BikeStats)i;
            int level = levels.GetLevelForStat(stat);
            // The cap of an earlier stage can't lower the bar: level 7 with a cap of 5 stays 7.
            int ahead = previewStage < 0 ? level : Math.Max(level, BikeUpgradeLevel.GetStatCapForStage(previewStage));
            float present = data.GetDisplayStatValueForLevel(DisplayedBike, stat, level);
            float preview = data.GetDisplayStatValueForLevel(DisplayedBike, stat, ahead);
            StatLabels[i].Text = StatNames[i] + (previewStage >= 0 && preview > present ? IncreaseMark : "");
            Sliders[i].Show(Scale(i, present), Scale(i, preview), instant, useDelay);
        }
    }

    public void ClearStatIncreaseMarks()
    {
        for (int i = 0; i < StatLabels.Length; i++) StatLabels[i].Text = StatNames[i];
    }

    /// <summary>
    /// In a range of 20 to 60, a value of 50 gives 0.75. A range without width gives 0 instead of a
    /// division by zero.
    /// </summary>
    private float Scale(int stat, float value) => _most[stat] > _least[stat] ? (value - _least[stat]) / (_most[stat] - _least[stat]) : 0f;

    private void PrepareStats()
    {
        for (int i = 0; i < Sliders.Length; i++) Children.Add([StatLabels[i], Sliders[i]]);
    }
}
