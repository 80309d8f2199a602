namespace Korvalo.Game.Scenery.Trains;

/// <summary>All that changes while a train runs.</summary>
/// <param name="Place">Where on the track the front of the locomotive is. On a track that loops it goes on beyond 1.</param>
/// <param name="Speed">Metres per second.</param>
/// <param name="IsTriggered">A bike has let it set off.</param>
/// <param name="IsBraking">It will stand soon, and for good.</param>
internal record struct TrainState(float Place, float Speed, bool IsTriggered, bool IsBraking);
