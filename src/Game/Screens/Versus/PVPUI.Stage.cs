using System.Collections;
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Looks;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Cameras.Garage;
using Korvalo.Game.Data.Garage;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Versus;

/// <content>Both on their own bikes, in their own clothes.</content>
public sealed partial class PVPUI
{
    /// <summary>What makes room for both.</summary>
    public SceneObject? AwayMeanwhile;

    public StandView? View;

    /// <summary>Metres from the middle of the stage to the middle of each bike.</summary>
    private const float Aside = 1.32f;

    /// <summary>Metres that the opponent stands above the player on phones held upright.</summary>
    private const float Above = 2.35f;

    /// <summary>Metres that both keep clear of their names there.</summary>
    private const float ClearOfNames = 0.22f;

    /// <summary>Metres that both roll in over.</summary>
    private const float RollWay = 4f;

    private const float RollSeconds = 0.42f;

    private SceneObject? _playerBike;
    private SceneObject? _opponentBike;
    private Bike _spawnedPlayerBike;
    private int? _rollId;
    private Routine? _posing;

    /// <summary>Where both stand; none until it has come in.</summary>
    internal VersusStage? Stage { get; private set; }

    internal void SetStage(VersusStage stage)
    {
        Stage = stage;
        View?.Stand = stage.Stand;
        stage.Object.IsActiveItself = _page is not null;
        if (_page is not { } page) return;
        ShowStage(page);
        Refresh();
    }

    private void OpenStage(VersusPage page)
    {
        AwayMeanwhile?.IsActiveItself = false;
        page.SizeChanged += ArrangeStage;
        BikeDataManager.Instance?.OnNewBikeEquipped += OnBikeChanged;
        ShowStage(page);
    }

    private void ShowStage(VersusPage page)
    {
        Stage?.Object.IsActiveItself = true;
        View?.Stand?.FreePart = page.Room;
        ArrangeStage();
        World.Tweens.Cancel(_rollId);
        if (IsGreeting) _rollId = World.Tweens.Run(RollWay, 0f, RollSeconds, RollTo).With(Easing.EaseOutBack).InRealTime().Id;
    }

    private void CloseStage(VersusPage page)
    {
        page.SizeChanged -= ArrangeStage;
        BikeDataManager.Instance?.OnNewBikeEquipped -= OnBikeChanged;
        World.Tweens.Cancel(_rollId);
        Stage?.Object.IsActiveItself = false;
        AwayMeanwhile?.IsActiveItself = true;
    }

    /// <summary>Beside each other, or one above the other.</summary>
    private void ArrangeStage()
    {
        bool isUpright = _page?.IsUpright == true;
        Stage?.OpponentLedge?.IsActiveItself = isUpright;
        View?.Subject = (Stage?.Transform.LocalPosition ?? default) + new Vector3(0f, isUpright ? 2.1f : IsGreeting ? 0.95f : 1.2f, 0f);
        View?.Room = isUpright ? new Vector2(2.7f, 4.3f) : new Vector2(4.9f, IsGreeting ? 2f : 2.5f);
        RollTo(0f);
    }

    /// <param name="way">Metres that both still have to roll.</param>
    private void RollTo(float way)
    {
        bool isUpright = _page?.IsUpright == true;
        float aside = isUpright ? -ClearOfNames : Aside;
        Stage?.PlayerBikeSpot?.Transform.LocalPosition = new Vector3(0f, 0f, -aside - way);
        var opponent = new Vector3(0f, isUpright ? Above : 0f, aside + way);
        Stage?.OpponentBikeSpot?.Transform.LocalPosition = opponent;
        Stage?.UnknownOpponent?.Transform.LocalPosition = opponent;
    }

    private void OnBikeChanged()
    {
        if (BikeDataManager.Instance?.CurrentBike != _spawnedPlayerBike) SpawnPlayerBike();
    }

    private void SpawnBikes()
    {
        SpawnPlayerBike();
        SpawnOpponentBike();
    }

    /// <summary>The bike that stands there already may have got another paint.</summary>
    private void SpawnPlayerBike()
    {
        if (Stage?.PlayerBikeSpot is not { } spot || BikeDataManager.Instance is not { } bikes) return;
        if (_spawnedPlayerBike != bikes.CurrentBike || !_playerBike.IsAlive())
        {
            _playerBike?.Destroy();
            _spawnedPlayerBike = bikes.CurrentBike;
            _playerBike = bikes.SpawnBikeUnderTransform(spot.Transform, _spawnedPlayerBike);
        }

        _playerBike?.Get<BikeVisualController>()?.ShowAsOwned(_spawnedPlayerBike);
    }

    private void SpawnOpponentBike()
    {
        _opponentBike?.Destroy();
        _opponentBike = null;
        Stage?.OpponentVisualController?.Object.IsActiveItself = data is not null;
        Stage?.UnknownOpponent?.IsActiveItself = data is null;
        if (data is not { } drive)
        {
            D.Log("Data null, not spawning opponent bike yet");
            return;
        }

        if (Stage?.OpponentBikeSpot is not { } spot || BikeDataManager.Instance is not { } bikes) return;

        // Drives may come from games that have more bikes. The player's own stands in for those, as it will in the race.
        Bike bike = bikes.IsListed(drive.Bike) && bikes.GetBikeDataForBike(drive.Bike).BikePrefab is not null ? drive.Bike : bikes.CurrentBike;
        D.Log($"Spawn Opponent bike: {bike}");
        _opponentBike = bikes.SpawnBikeUnderTransform(spot.Transform, bike);
        _opponentBike?.Get<BikeVisualController>()?.SetGhostBike(bike, drive.BikeSkin);
        Stage?.OpponentVisualController?.SetGhost(drive);
    }

    /// <summary>Riders who have just been dressed first sit down.</summary>
    private void SetCharacterAnim()
    {
        _posing?.Stop();
        _posing = StartRoutine(Pose());

        IEnumerator Pose()
        {
            yield return null;
            yield return null;
            (CharacterAnimationState player, CharacterAnimationState opponent) = CurrentState switch
            {
                PVPUIState.Won => (CharacterAnimationState.Win, CharacterAnimationState.Lose),
                PVPUIState.Lost => (CharacterAnimationState.Lose, CharacterAnimationState.Win),
                _ => (CharacterAnimationState.Greeting, CharacterAnimationState.Greeting),
            };
            Stage?.PlayerAnimations?.SetAnimationState(player, useRandomPlaySpeed: true);
            Stage?.OpponentAnimations?.SetAnimationState(opponent, useRandomPlaySpeed: true);
        }
    }
}
