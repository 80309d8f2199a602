using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Bikes;

/// <summary>Tells solid sensors that a wheel rolls over them.</summary>
public sealed partial class Wheel
{
    private Collider? _standsOn;

    /// <summary>For ghosts: metres that the ground below the wheel is higher now than it was in their own ride.</summary>
    public float GroundRise { get; private set; }

    /// <param name="ground">What carries the wheel in this step, if anything.</param>
    private void TellGround(Collider? ground)
    {
        if (!TouchesLevel)
        {
            GroundRise = ground is null ? 0f : MeasureRise(ground);
            return;
        }

        if (ground == _standsOn)
        {
            if (ground is not null) Tell(ground, static (listener, own, wheel) => listener.OnWheelStayed(own, wheel));
            return;
        }

        Collider? left = _standsOn;
        _standsOn = ground;
        if (left is { IsRunning: true }) Tell(left, static (listener, own, wheel) => listener.OnWheelLeft(own, wheel));
        if (ground is not null) Tell(ground, static (listener, own, wheel) => listener.OnWheelCame(own, wheel));
    }

    private float MeasureRise(Collider ground)
    {
        float rise = 0f;
        SceneObject thing = ground.Object;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is IWheelListener listener && thing.Components[i].IsRunning) rise += listener.GetRiseUnderGhost(ground, _collider);
        }

        return rise;
    }

    private void Tell(Collider ground, Action<IWheelListener, Collider, Collider> tell)
    {
        SceneObject thing = ground.Object;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is IWheelListener listener && thing.Components[i].IsRunning) tell(listener, ground, _collider);
        }
    }
}
