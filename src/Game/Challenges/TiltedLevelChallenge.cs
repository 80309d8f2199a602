using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The whole level stands askew: all uphill, or all downhill.</summary>
public sealed class TiltedLevelChallenge : LevelChallenge
{
    /// <summary>Degrees by which it leads down, a multiple of 5.</summary>
    public float TiltAngle = 10f;

    private const float Step = 5f;

    /// <summary>Seconds of a run in which a new bike still waits for its start.</summary>
    private const float BeforeTheStart = 0.1f;

    public override LevelChallengeType Type => LevelChallengeType.TiltedLevel;

    public override void OnLevelDestroyed() => Tilt(0f);

    public override bool OnValidate()
    {
        float snapped = MathF.Round(TiltAngle / Step) * Step;
        bool hasMoved = snapped != TiltAngle;
        TiltAngle = snapped;
        return hasMoved;
    }

    protected override void OnStarted()
    {
        Run?.OnLevelLoaded += OnLevelLoaded;
        Run?.OnPlayerBikeSet += OnPlayerBikeSet;
    }

    protected override void OnEnded()
    {
        Run?.OnLevelLoaded -= OnLevelLoaded;
        Run?.OnPlayerBikeSet -= OnPlayerBikeSet;
    }

    private static void Tilt(float angle) => Run?.MetaData?.Object.Transform.LocalRotation = Rotations.FromEuler(new Vector3(angle, 0f, 0f));

    private void OnLevelLoaded()
    {
        // The route may hear of its level only after this.
        if (LevelPath.Find(GameWorld.Current) is { IsCurvedLevel: false }) Tilt(TiltAngle);
        else D.LogError("Do not use TiltedLevelChallenge on curved levels!!!");
    }

    private void OnPlayerBikeSet()
    {
        if (Run is { GameTime: < BeforeTheStart, PlayerBike: { } bike }) bike.ForceHold(bike.Position);
    }
}
