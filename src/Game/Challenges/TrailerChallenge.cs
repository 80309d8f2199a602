using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <summary>A trailer full of barrels has to come along. The level's own barrels blow it up, and the rider with it.</summary>
public sealed class TrailerChallenge : BikeChallenge
{
    private const float AirTorqueMultiplier = 1f;

    private SceneObject? _trailer;

    public override LevelChallengeType Type => LevelChallengeType.Trailer;

    /// <summary>Costs the rider his life. With the next bike comes another trailer.</summary>
    public void SetTrailerExploded() => KillPlayer();

    public override void OnLevelDestroyed() => RemoveTrailer();

    protected override void OnEnded()
    {
        base.OnEnded();
        Run?.PlayerBike?.SetAirTorqueMultiplier(1f);
    }

    protected override void Change(BikeController bike)
    {
        RemoveTrailer();
        if (GameData.Instance?.LevelChallengeProps.TrailerPrefab?.Create() is not { } trailer || Run?.MetaData is not { } level) return;
        _trailer = trailer;
        trailer.IsGenerated = true;

        // The new bike's wheels stand where their springs are longest.
        trailer.Transform.SetPose(bike.RearWheel.Position + bike.Up * bike.RearWheel.OrigOffset, bike.Body.Rotation);
        trailer.MoveTo(level.Object, keepWorldPose: true);
        trailer.GetInChildren<Trailer>()!.Attach(bike, this);
        bike.SetAirTorqueMultiplier(AirTorqueMultiplier);
    }

    private void RemoveTrailer()
    {
        _trailer.OrNull()?.Destroy();
        _trailer = null;
    }
}
