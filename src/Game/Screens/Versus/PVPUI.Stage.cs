using System.Collections;
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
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
    /// <summary>All of it. It is there only while the screen is open.</summary>
    public SceneObject? Stage;

    /// <summary>What makes room for it meanwhile.</summary>
    public SceneObject? AwayMeanwhile;

    /// <summary>Where the player's bike stands, with the rider.</summary>
    public SceneObject? PlayerBikeSpot;

    public SceneObject? OpponentBikeSpot;

    /// <summary>What the opponent stands on where he has to stand above the player.</summary>
    public SceneObject? OpponentLedge;

    /// <summary>Stands in for him until he is known.</summary>
    public SceneObject? UnknownOpponent;

    public CharacterAnimationController? PlayerAnimations;

    public CharacterAnimationController? OpponentAnimations;

    /// <summary>Dresses the opponent.</summary>
    public CharacterVisualController? OpponentVisualController;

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

    protected override void OnStart()
    {
        // It would take the light from the player below.
        foreach (MeshDrawable part in OpponentLedge?.GetAllInChildren<MeshDrawable>(includeInactive: true) ?? []) part.CastsShadows = false;
    }

    private void OpenStage(VersusPage page)
    {
        AwayMeanwhile?.IsActiveItself = false;
        Stage?.IsActiveItself = true;
        View?.Stand?.FreePart = page.Room;
        page.SizeChanged += ArrangeStage;
        BikeDataManager.Instance?.OnNewBikeEquipped += OnBikeChanged;
        ArrangeStage();
        World.Tweens.Cancel(_rollId);
        if (IsGreeting) _rollId = World.Tweens.Run(RollWay, 0f, RollSeconds, RollTo).With(Easing.EaseOutBack).InRealTime().Id;
    }

    private void CloseStage(VersusPage page)
    {
        page.SizeChanged -= ArrangeStage;
        BikeDataManager.Instance?.OnNewBikeEquipped -= OnBikeChanged;
        World.Tweens.Cancel(_rollId);
        Stage?.IsActiveItself = false;
        AwayMeanwhile?.IsActiveItself = true;
    }

    /// <summary>Beside each other, or one above the other.</summary>
    private void ArrangeStage()
    {
        bool isUpright = _page?.IsUpright == true;
        OpponentLedge?.IsActiveItself = isUpright;
        View?.Subject = (Stage?.Transform.LocalPosition ?? default) + new Vector3(0f, isUpright ? 2.1f : IsGreeting ? 0.95f : 1.2f, 0f);
        View?.Room = isUpright ? new Vector2(2.7f, 4.3f) : new Vector2(4.9f, IsGreeting ? 2f : 2.5f);
        RollTo(0f);
    }

    /// <param name="way">Metres that both still have to roll.</param>
    private void RollTo(float way)
    {
        bool isUpright = _page?.IsUpright == true;
        float aside = isUpright ? -ClearOfNames : Aside;
        PlayerBikeSpot?.Transform.LocalPosition = new Vector3(0f, 0f, -aside - way);
        var opponent = new Vector3(0f, isUpright ? Above : 0f, aside + way);
        OpponentBikeSpot?.Transform.LocalPosition = opponent;
        UnknownOpponent?.Transform.LocalPosition = opponent;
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
        if (PlayerBikeSpot is not { } spot || BikeDataManager.Instance is not { } bikes) return;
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
        OpponentVisualController?.Object.IsActiveItself = data is not null;
        UnknownOpponent?.IsActiveItself = data is null;
        if (data is not { } drive)
        {
            D.Log("Data null, not spawning opponent bike yet");
            return;
        }

        if (OpponentBikeSpot is not { } spot || BikeDataManager.Instance is not { } bikes) return;

        // Drives may come from games that have more bikes. The player's own stands in for those, as it will in the race.
        Bike bike = bikes.IsListed(drive.Bike) && bikes.GetBikeDataForBike(drive.Bike).BikePrefab is not null ? drive.Bike : bikes.CurrentBike;
        D.Log($"Spawn Opponent bike: {bike}");
        _opponentBike = bikes.SpawnBikeUnderTransform(spot.Transform, bike);
        _opponentBike?.Get<BikeVisualController>()?.SetGhostBike(bike, drive.BikeSkin);
        OpponentVisualController?.SetGhost(drive);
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
            PlayerAnimations?.SetAnimationState(player, useRandomPlaySpeed: true);
            OpponentAnimations?.SetAnimationState(opponent, useRandomPlaySpeed: true);
        }
    }
}
