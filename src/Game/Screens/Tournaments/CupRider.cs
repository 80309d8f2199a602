/*
 * Puts a rider and a bike on a small stage, anew each time it is enabled. The rider is loaded once
 * and kept, while the bike is replaced, so a change of the player's bike shows. A rival gets a
 * random bike and a made-up profile for sex and clothes; the player gets the current bike, shown
 * as owned.
 */
using Korvalo.Common.Players;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Online;

namespace Korvalo.Game.Screens.Tournaments;

/// <summary>Somebody on a bike who waits for a tournament: the player, or a rival.</summary>
internal sealed class CupRider : StageView
{
    private readonly bool _isRival;
    private SceneObject? _rider;
    private SceneObject? _bike;

    public CupRider(bool isRival)
        : base("rider")
    {
        _isRival = isRival;
        Heading = isRival ? 52f : 22f;
        Tilt = 4f;
        IsTouchTarget = false;
    }

    protected override void OnEnabled()
    {
        // Without the bike data nothing is built or changed.
        if (BikeDataManager.Instance is not { } bikes) return;
        if (_rider is null) Stage.Children.Add(_rider = World!.Assets.Load<Template>("templates/rider_on_bike.json").Create());
        _bike?.DestroyNow();
        Bike bike = _isRival ? ChooseOther(bikes) : bikes.CurrentBike;
        _bike = bikes.SpawnBikeUnderTransform(Stage.Transform, bike);
        if (_isRival)
        {
            PlayerProfileSimple rival = Opponents.MakeUp();
            _bike?.Get<BikeVisualController>()?.SetGhostBike(bike, -1);
            CharacterVisualController clothes = _rider.Get<CharacterVisualController>()!;
            clothes.MakeOthers();
            clothes.SetGenderTo(rival.IsMale);
            clothes.ForceWearItems(rival.Items ?? []);
        }
        else
        {
            _bike?.Get<BikeVisualController>()?.ShowAsOwned(bike);
        }

        // Comes last, when both rider and bike are on the stage.
        Frame();
    }

    private static Bike ChooseOther(BikeDataManager bikes)
    {
        // Leaves out bikes that have no prefab to spawn, and the player's own, so that a rival
        // looks different.
        Bike[] others = [.. bikes.BikeDataStorageSO.BikeDataSOsOrdered.OfType<BikeDataSO>().Where(bike => bike.BikePrefab is not null && bike.BikeType != bikes.CurrentBike).Select(static bike => bike.BikeType)];
        // If no other bike is left, the rival rides the same one as the player.
        return others.Length > 0 ? others[Random.Shared.Next(others.Length)] : bikes.CurrentBike;
    }
}
