using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels.Air;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Screens.InGame;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>A storm comes after the player and swallows who falls behind. It only knows one direction, so levels with it lead straight on.</summary>
public sealed class StormEscapeChallenge : LevelChallenge
{
    public float StormSpeedKMH = STORM_SPEED_KMH_DEFAULT_VALUE;

    /// <summary>Metres behind the first bike at which it begins.</summary>
    public float InitialFollowOffset = INITIAL_FOLLOW_OFFSET_DEFAULT_VALUE;

    /// <summary>Of the air within it.</summary>
    public Colour fogColor = new(1f, 0.2509804f, 0f);

    private const float STORM_SPEED_KMH_DEFAULT_VALUE = 35f;
    private const float INITIAL_FOLLOW_OFFSET_DEFAULT_VALUE = 20f;

    /// <summary>Metres behind its middle where nobody lives any more.</summary>
    private const float INSIDE_KILLZONE_TOLERANCE_DEFAULT_VALUE = 10f;

    /// <summary>Metres before its middle where its first dust is.</summary>
    private const float Reach = 10f;

    /// <summary>Metres per second at which it follows the player up and down.</summary>
    private const float Climb = 6f;

    /// <summary>Share of its own air where it is strongest, so that its dust and the wreck are still seen.</summary>
    private const float ThickestFog = 0.6f;

    private SceneObject? _storm;
    private FogController.FogData? _fog;
    private Vector3 _levelForward;
    private Vector3 _resetPosition;
    private bool _canKill;
    private float _lastSetFog;
    private int _pathId;

    public override LevelChallengeType Type => LevelChallengeType.StormEscape;

    private static InGameUI_On? Page => InGameUIController.Instance?.GetUI<InGameUI_On>();

    /// <summary>Whom it comes after at present.</summary>
    private BikeController? Prey => _storm is not null && Run is { IsGameRunning: true, PlayerBike: { IsAlive: true } bike } ? bike : null;

    public override bool OnValidate()
    {
        bool hasChanged = SetIfMissing(ref StormSpeedKMH, STORM_SPEED_KMH_DEFAULT_VALUE);
        return SetIfMissing(ref InitialFollowOffset, INITIAL_FOLLOW_OFFSET_DEFAULT_VALUE) || hasChanged;
    }

    protected override void OnStarted()
    {
        _pathId = EntityId.New();
        Run?.OnPlayerBikeSet += OnPlayerBikeSet;
        Run?.OnPlayerDied += OnPlayerDied;
        Run?.OnCheckpointActivated += OnCheckpoint;
    }

    protected override void OnEnded()
    {
        Run?.OnPlayerBikeSet -= OnPlayerBikeSet;
        Run?.OnPlayerDied -= OnPlayerDied;
        Run?.OnCheckpointActivated -= OnCheckpoint;
        if (_storm is null) return;
        ShowStrength(0f);
        LevelPath.Instance?.ForgetEntity(_pathId);
        _storm.Destroy();
        _storm = null;
    }

    protected override void UpdateChallenge()
    {
        if (Prey is not { } bike) return;
        float time = GameWorld.Current.Clock.FrameTime;
        Vector3 place = _storm!.Transform.Position + _levelForward * (StormSpeedKMH / BikeController.KmhPerMetrePerSecond * time);
        place.Y = Numbers.MoveTowards(place.Y, bike.Position.Y, Climb * time);
        _storm.Transform.Position = place;
        Page?.SetLevelProgressPercentOpponent(LevelPath.Instance!.GetPathPosition(place, _pathId).Percentage01);
        if (!_canKill) return;
        Run!.DisableCheckpointDueToStorm(place, _levelForward, INSIDE_KILLZONE_TOLERANCE_DEFAULT_VALUE);
        if (GetLead(bike) < -INSIDE_KILLZONE_TOLERANCE_DEFAULT_VALUE) KillPlayer();
    }

    protected override void LateUpdateChallenge()
    {
        if (Prey is { } bike) ShowStrength(Numbers.Clamp01((Reach - GetLead(bike)) / (Reach + INSIDE_KILLZONE_TOLERANCE_DEFAULT_VALUE)));
    }

    /// <summary>Metres by which the bike is before the storm's middle.</summary>
    private float GetLead(BikeController bike) => Vector3.Dot(bike.Position - _storm!.Transform.Position, _levelForward);

    private void OnPlayerBikeSet()
    {
        // The new bike has brought the level's own air back.
        _lastSetFog = -1f;
        _canKill = true;
        if (_storm is null) Begin();
        else _storm.Transform.Position = _resetPosition;
    }

    private void Begin()
    {
        if (Run is not { PlayerBike: { } bike, MetaData: { } level } || LevelPath.Instance is not { IsInitialized: true } route) return;
        if (route.IsCurvedLevel)
        {
            D.LogError("NOT AVAILABLE IN CURVED LEVELS");
            Run.OnPlayerBikeSet -= OnPlayerBikeSet;
            return;
        }

        _levelForward = (route.LevelForward with { Y = 0f }).ToDirection();
        _resetPosition = bike.Position - _levelForward * InitialFollowOffset;
        _storm = GameData.Instance?.LevelChallengeProps.StormPrefab?.Create() ?? new SceneObject("Storm");
        _storm.IsGenerated = true;
        _storm.Transform.SetPose(_resetPosition, Rotations.Look(_levelForward));
        _storm.MoveTo(level.Object, keepWorldPose: true);
        _fog = new FogController.FogData(fogColor, affectAmbient: false, default, default, default, lerpTime: 0f, startDistance: 5f, endDistance: 10f, affectFogColor: true);
        Page?.SetLevelProgressPercentOpponent(0f);
    }

    /// <summary>It waits for the next bike where it is.</summary>
    private void OnPlayerDied()
    {
        _canKill = false;
        OnCheckpoint();
    }

    /// <summary>Whoever gives up his bike to go back to a checkpoint doesn't send the storm back.</summary>
    private void OnCheckpoint()
    {
        if (_storm is not null) _resetPosition = _storm.Transform.Position;
    }

    private void ShowStrength(float strength)
    {
        Page?.SetStormVisibility(strength);
        if (Numbers.AreClose(strength, _lastSetFog)) return;
        _lastSetFog = strength;
        FogController.RestoreDefault();
        if (strength > 0f) FogController.OverrideCurrentFog(_fog!, strength * ThickestFog);
    }
}
