using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Lets other sensors fire: those near to it, those on its list, or both. The nearest ones fire first.</summary>
public sealed class Trigger_TriggerableActivator : Component, ITrigger
{
    public bool useRange = true;

    /// <summary>Metres around it in which sensors are found.</summary>
    public float radius = 5f;

    /// <summary>Sensors that are found fire only if they heed one of these layers, one bit each.</summary>
    public int mask;

    public bool useManualList;

    /// <summary>These fire whatever layers they heed.</summary>
    public List<Triggerable?> triggerables = [];

    /// <summary>Runs before the sensors are looked for, and again for each of them.</summary>
    public DelayHandler delayHandler = new();

    private readonly List<Collider> _near = [];
    private Collider? _ownCollider;

    public void Triggered(Collider? other, Triggerable.ActivationType type) => delayHandler.Invoke(ActivateAll);

    public void OnCheckpoint(bool resetOnCheckpoint) => delayHandler.Reset();

    protected override void OnWake() => _ownCollider = Object.Get<Collider>();

    protected override void OnDestroyed() => delayHandler.Dispose();

    private void ActivateAll()
    {
        Vector3 centre = Transform.Position;
        List<(Triggerable Sensor, int Mask)> found = CollectSensors();
        found = [.. found.OrderBy(sensor => Vector3.DistanceSquared(sensor.Sensor.Transform.Position, centre))];
        for (int i = 0; i < found.Count; i++)
        {
            (Triggerable sensor, int activatorMask) = found[i];
            delayHandler.Invoke(() => Activate(sensor, activatorMask), i);
        }
    }

    private void Activate(Triggerable sensor, int activatorMask)
    {
        if (sensor.IsAlive()) sensor.OnTriggerActivator(_ownCollider, activatorMask);
    }

    private List<(Triggerable Sensor, int Mask)> CollectSensors()
    {
        var found = new List<(Triggerable Sensor, int Mask)>();
        foreach (Triggerable? sensor in useManualList ? triggerables : [])
        {
            if (sensor is null) continue;
            if (sensor.Object != Object) Add(sensor, LayerMask.All);
            else D.LogError("DON'T LIST THE ACTIVATOR'S OWN TRIGGERABLE, IT WOULD CAUSE AN ENDLESS LOOP!", Object);
        }

        if (!useRange) return found;
        _near.Clear();
        World.Physics.CollectTouched(Transform.Position, radius, _near);
        foreach (Collider collider in _near)
        {
            if (collider.Object != Object && collider.Object.Get<Triggerable>() is { } sensor) Add(sensor, mask);
        }

        return found;

        void Add(Triggerable sensor, int activatorMask)
        {
            if (!found.Exists(known => known.Sensor == sensor)) found.Add((sensor, activatorMask));
        }
    }
}
