using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation;

/// <summary>Moves values over time and makes delayed calls.</summary>
public sealed class TweenRunner(Clock clock)
{
    public Clock Clock { get; } = clock;

    internal void Update()
    {
    }
}
