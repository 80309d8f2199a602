/*
 * Runs the main menu's pop-ups at a fixed date and number of finished levels, and checks that the
 * seasonal helmet is given, can be put on from the pop-up, and isn't offered again.
 * DateTimeProvider has to be set before the pop-ups are handled, since the date decides the
 * outcome.
 */
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;
using Korvalo.Game.Tests.Flow;

namespace Korvalo.Game.Tests.Screens;

public sealed class SeasonTests : IDisposable
{
    private readonly RunningGame _running = new();

    public void Dispose() => _running.Dispose();

    [Theory]
    [InlineData(2027, 6, true)]
    [InlineData(2027, 5, false)]
    [InlineData(2026, 6, false)]
    public void WhoComesBackAtLunarNewYearIsGivenItsClothesOnce(int year, int levels, bool isGiven)
    {
        DateTimeProvider.OverrideCurrentTime(new DateTime(year, 2, 6));
        // Six levels with a star are enough and five are not; rewards are left out, so that the
        // stars are all this adds.
        foreach (LevelData level in LevelDataManager.Instance!.NormalLevels.Take(levels)) LevelDataManager.Instance.SetStarsFromLevel(level.ID, 1, payRewards: false);
        MainMenuUI.Instance!.HandlePopUpsAfterLevel();
        _running.Game.RunSeconds(1f);
        Assert.Equal((isGiven, isGiven), (ItemDataManager.Instance!.DoesPlayerOwnTheItem(30, ItemEquipmentSlot.Head), PopupController.Instance!.IsAnyOpen()));

        // Whoever puts them on is seen in them at once.
        if (isGiven) _running.Game.World.Scenes.GetAll<GenericButton>().Single(static button => button.IsActive && button.Text == "Equip").Press();
        _running.Game.RunSeconds(1f);
        CharacterVisualController rider = _running.Game.World.Scenes.GetAll<CharacterVisualController>().First(static rider => rider is { Object.IsActive: true, ShouldReWearPlayerItemsOnEnable: true });
        Assert.Equal(isGiven ? 30 : 0, rider.WornItems[(int)ItemEquipmentSlot.Head]);
        // The second round finds the gift already owned, so no pop-up may open, as in the cases
        // where nothing was given.
        MainMenuUI.Instance.HandlePopUpsAfterLevel();
        _running.Game.RunSeconds(1f);
        Assert.False(PopupController.Instance.IsAnyOpen());
    }
}
