/*
 * Shows one bike's name, level, stat bars and collected gems, with figures from BikeDataManager.
 * SetInfoBoxValues picks the bike that UpdateSliders and SetLevelChangeParentActive work on, so it
 * comes before them; until then it is Bike.Motocross. Bars, _sliders and _additions share one
 * index: the constructor lays them out as rows by it, and UpdateSliders fills them by it.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage;

/// <summary>The stats of a bike that is upgraded as a whole, one level at a time, and what the next levels add.</summary>
public sealed class BikeInfoBox : UIElement
{
    /// <summary>Players see so many points for a stat that grows by 1.</summary>
    private const float PointsPerStat = 2000f;

    private const float Left = 88f;

    private static readonly (string Name, BikeStats Stat)[] Bars =
        [("Acceleration", BikeStats.Acceleration), ("Speed", BikeStats.TopSpeed), ("Spin", BikeStats.Rotation), ("Jump", BikeStats.Jump)];

    private static readonly TextStyle Words = new() { Size = 34f, Weight = 800, LineHeight = 1.2f, Spacing = -0.02f, Wraps = false };
    private static readonly TextStyle LevelWords = TextStyles.Title with { Wraps = false };

    private readonly Label _title = new("", TextStyles.Big with { Wraps = false }) { Place = Place.TopLeft(Left, 44f) };
    private readonly Label _upgradeLevelText = new("", LevelWords) { Place = Place.TopLeft(Left, 176f) };
    private readonly Label _upgradeLevelTo = new("", LevelWords) { Colour = Palette.Ink8 };
    private readonly Shape _levelChange;
    private readonly Label _gemsCollected = new("", LevelWords) { Place = Place.TopLeft(Left, 740f) };
    private readonly StatSlider[] _sliders = [.. Bars.Select(static _ => new StatSlider())];
    private readonly Label[] _additions = [.. Bars.Select(static _ => new Label("", Words) { Colour = Palette.Green })];
    private Bike _currentBikeId = Bike.Motocross;

    public BikeInfoBox()
        : base("bike stats")
    {
        Place = Place.Fill();
        _levelChange = new Shape(Surfaces.Plate) { Place = Place.TopLeft(428f, 164f), Layout = new RowLayout { Padding = new Insets(34f, 12f, 34f, 16f) }, Children = { _upgradeLevelTo } };
        Children.Add([_title, _upgradeLevelText, _levelChange, _gemsCollected]);
        for (int i = 0; i < Bars.Length; i++)
        {
            float top = 290f + i * 107f;
            _sliders[i].Place = Place.TopLeft(Left, top + 51f, 540f, 26f);
            _additions[i].Place = Place.TopLeft(Left + 420f, top);
            Children.Add([new Label(Bars[i].Name, Words) { Place = Place.TopLeft(Left, top) }, _additions[i], _sliders[i]]);
        }
    }

    public void SetInfoBoxValues(Bike bikeId)
    {
        _currentBikeId = bikeId;
        _title.Text = BikeDataManager.Instance?.GetBikeDataForBike(bikeId).Name ?? "";
    }

    /// <param name="bikeLevel">What the bike has.</param>
    /// <param name="setUpgrades">Shows what the next levels add.</param>
    /// <param name="levelCount">How many of them.</param>
    public void UpdateSliders(int bikeLevel, bool setUpgrades, int levelCount)
    {
        // Without a manager the bars and additions keep what they last showed.
        if (BikeDataManager.Instance is not { } bikes) return;
        BikeDataStorageSO data = bikes.BikeDataStorageSO;
        float[] least = data.GetMinimumValueForEachStat(), most = data.GetMaximumValueForEachStat();
        float[] present = bikes.GetBikeUpgradeStatModifiersFromLevelToLevel(0, bikeLevel, _currentBikeId);
        // Without upgrades both names hold the same array, so each gain below is 0 and the
        // additions turn blank.
        float[] ahead = setUpgrades ? bikes.GetBikeUpgradeStatModifiersFromLevelToLevel(bikeLevel, bikeLevel + levelCount, _currentBikeId) : present;
        for (int i = 0; i < Bars.Length; i++)
        {
            // The stat arrays are indexed by the number of the enum member, not by the row, so the
            // order of Bars decides only where a stat stands.
            int stat = (int)Bars[i].Stat;
            float gain = ahead[stat] - present[stat];
            _sliders[i].Show(Scale(present[stat]), Scale(MathF.Max(present[stat], ahead[stat])), isInstant: false, catchesUp: false);
            // The cast cuts off the fraction: a gain of 0.0625 shows +125, while 0.0004 comes to
            // 0.8 and shows +0.
            _additions[i].Text = gain > 0f ? $"+{(int)(gain * PointsPerStat)} {Helpers.GetIconString(IconNames.Chevron)}" : "";

            // Gives the share of the way from least to most: between 0.2 and 0.6, a value of 0.3
            // fills a quarter. The floor of 0.01 prevents a division by zero where both are equal.
            float Scale(float value) => Numbers.Clamp01((value - least[stat]) / MathF.Max(most[stat] - least[stat], 0.01f));
        }
    }

    /// <summary>Tells from which level to which one the bike would go. At the top there is none.</summary>
    public void SetLevelChangeParentActive(bool active, int toLevel, int fromLevel)
    {
        // The last index counts as the top: with 5 upgrades that is level 4. Without upgrade data
        // the bound is 0 - 1 = -1, which level 0 already passes, and a missing manager counts as
        // the top too.
        bool isAtTop = BikeDataManager.Instance is not { } bikes
            || bikes.GetUpgradeLevelForBike(_currentBikeId) >= (bikes.GetBikeUpgradeDataForBike(_currentBikeId)?.ListOfUpgrades.Count ?? 0) - 1;
        // Set before the text below, which reads it back to choose its wording.
        _levelChange.IsActiveItself = active && !isAtTop;
        _upgradeLevelText.Text = _levelChange.IsActiveItself ? $"Upgrade lvl {fromLevel} {Helpers.GetIconString(IconNames.Play)}" : $"Lvl {fromLevel}";
        _upgradeLevelTo.Text = $"lvl {toLevel}";
    }

    public void SetGemCollectedText(bool isActive, Bike bike)
    {
        _gemsCollected.IsActiveItself = isActive;
        if (isActive) _gemsCollected.Text = BikeDataManager.Instance?.GetGemsCollectedString(bike) ?? "";
    }

    /// <summary>
    /// Gives 2 for the current bike, 1 for another that the customising screen lets the player
    /// equip, and 0 otherwise. Without a manager the comparison with null fails, and the menu alone
    /// decides.
    /// </summary>
    public int GetCurrentStateOfContinueButton() =>
        _currentBikeId == BikeDataManager.Instance?.CurrentBike ? 2 : MainMenuUI.Instance?.CustomizeBikeUI?.CanEquipCurrentBike() == true ? 1 : 0;
}
