using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Tells what was ridden from step to step apart from leaps: through a teleport, or on a carrier that is back at its start.</summary>
internal struct LeapWatch(Vector3 place, Vector3 velocity)
{
    /// <summary>Metres that something on a bike may move in a step beyond what the bike's speed explains.</summary>
    private const float Slack = 0.5f;

    public Vector3 Place { get; private set; } = place;

    /// <summary>To be asked once in each physics step.</summary>
    /// <param name="speed">Of the bike. It may have lost its former one within the step.</param>
    public bool HasLeapt(Vector3 now, Vector3 speed)
    {
        float fastest = MathF.Max(velocity.Length(), speed.Length());
        bool hasLeapt = Vector3.Distance(Place, now) > fastest * Clock.StepTime + Slack;
        (Place, velocity) = (now, speed);
        return hasLeapt;
    }
}
