/*
 * Keeps the lists of virtual cameras, brains and impulses, which components join and leave as they
 * are enabled and disabled, or by firing. Update drops spent impulses, then hands the camera list
 * to each brain. The cameras that a brain updates call back into GetImpulses for their shake.
 * Impulses are timed by the unscaled clock throughout.
 */
using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>All virtual cameras of a world, the brains that show them, and the blows that shake them.</summary>
public sealed class CameraRig
{
    private readonly Clock _clock;
    private readonly List<VirtualCamera> _cameras = [];
    private readonly List<CameraBrain> _brains = [];
    private readonly List<Impulse> _impulses = [];

    internal CameraRig(Clock clock) => _clock = clock;

    internal void Add(VirtualCamera camera) => _cameras.Add(camera);

    internal void Remove(VirtualCamera camera) => _cameras.Remove(camera);

    internal void Add(CameraBrain brain) => _brains.Add(brain);

    internal void Remove(CameraBrain brain) => _brains.Remove(brain);

    internal void Add(Impulse impulse) => _impulses.Add(impulse);

    /// <summary>How far all impulses together throw a camera that listens, in its own axes.</summary>
    internal Vector3 GetImpulses(ImpulseListener? listener)
    {
        Vector3 offset = Vector3.Zero;
        if (listener is not { IsRunning: true }) return offset;
        foreach (Impulse impulse in _impulses)
        {
            // One shared bit is enough: channel 2 is heard with mask 3, but not with mask 1.
            if ((impulse.Channel & listener.ChannelMask) != 0) offset += impulse.GetOffset(_clock.UnscaledTime);
        }

        return offset * listener.Gain;
    }

    internal void Update()
    {
        // Runs backwards, so that a removal shifts only entries already checked.
        for (int i = _impulses.Count - 1; i >= 0; i--)
        {
            if (_impulses[i].IsOver(_clock.UnscaledTime)) _impulses.RemoveAt(i);
        }

        // Goes by index because a brain's callbacks may add or remove brains, which would make a
        // foreach throw.
        for (int i = 0; i < _brains.Count; i++)
        {
            CameraBrain brain = _brains[i];
            // Caught for each brain, so that the ones after a failing brain still update.
            try
            {
                brain.Update(_cameras);
            }
            catch (Exception exception)
            {
                brain.Report(exception, nameof(Update));
            }
        }
    }
}
