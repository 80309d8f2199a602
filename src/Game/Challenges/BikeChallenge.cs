using Korvalo.Game.Bikes;

namespace Korvalo.Game.Challenges;

/// <summary>Makes something else of each bike that the player gets during the run.</summary>
public abstract class BikeChallenge : LevelChallenge
{
    protected abstract void Change(BikeController bike);

    protected override void OnStarted() => Run?.OnPlayerBikeSet += OnPlayerBikeSet;

    protected override void OnEnded() => Run?.OnPlayerBikeSet -= OnPlayerBikeSet;

    private void OnPlayerBikeSet()
    {
        if (Run?.PlayerBike is { } bike) Change(bike);
    }
}
