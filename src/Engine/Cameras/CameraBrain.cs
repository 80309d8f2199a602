using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>
/// Leads the real camera on its object: shows the virtual camera with the highest priority, of equals the one that was
/// switched on last, and blends over when that changes.
/// </summary>
public sealed class CameraBrain : Component
{
    /// <summary>Seconds that a blend takes, as set at the moment of the change. 0 cuts.</summary>
    public float DefaultBlendTime = 1.5f;

    /// <summary>The layers whose virtual cameras it shows, one bit each.</summary>
    public int LayerMask = ~0;

    /// <summary>Its upward axis is up for the cameras, in place of the world's.</summary>
    public SceneObject? WorldUpOverride;

    /// <summary>May choose another time for each blend.</summary>
    public BlendOverride? BlendOverride;

    private readonly List<CameraBlend> _blends = [];
    private VirtualCamera? _live;

    /// <summary>After each update of the real camera, which may still be moved then.</summary>
    public event Action? Updated;

    /// <summary>When another virtual camera becomes the live one. Tells it and the one before, if any.</summary>
    public event Action<VirtualCamera, VirtualCamera?>? CameraActivated;

    /// <summary>The virtual camera that is shown, or blended to.</summary>
    public VirtualCamera? LiveCamera => _live.OrNull();

    public bool IsBlending => _blends.Count > 1;

    private Vector3 Up => WorldUpOverride.OrNull()?.Transform.Up ?? Vector3.UnitY;

    /// <summary>Ends a blend that is under way: what it leads to is shown at once.</summary>
    public void Cut()
    {
        if (_blends.Count > 1) _blends.RemoveRange(0, _blends.Count - 1);
    }

    /// <summary>Forgets what it showed long ago: the first camera now cuts in.</summary>
    protected internal override void OnEnabled()
    {
        _blends.Clear();
        World.CameraRig.Add(this);
    }

    protected internal override void OnDisabled() => World.CameraRig.Remove(this);

    internal void Update(List<VirtualCamera> cameras)
    {
        Vector3 up = Up;
        VirtualCamera? live = null;
        foreach (VirtualCamera camera in cameras)
        {
            if ((LayerMask & (1 << camera.Object.Layer)) == 0) continue;
            camera.Update(up);
            if (live is null || camera.Priority >= live.Priority) live = camera;
        }

        Advance(World.Clock.FrameTime);
        _live = live;
        if (live is not null && (_blends.Count == 0 || _blends[^1].Camera != live)) Activate(live);
        if (_blends.Count > 0) Show(Compose(up));
        Callbacks.Raise(Updated);
    }

    private void Activate(VirtualCamera camera)
    {
        VirtualCamera? previous = _blends.Count > 0 ? _blends[^1].Camera : null;
        float seconds = previous is null ? 0f : GetBlendTime(previous, camera);
        if (!(seconds > 0f)) _blends.Clear();
        _blends.Add(new CameraBlend(camera, seconds));
        Callbacks.Raise(CameraActivated, camera, previous, this);
    }

    private float GetBlendTime(VirtualCamera from, VirtualCamera to)
    {
        try
        {
            return BlendOverride?.Invoke(from, to, DefaultBlendTime) ?? DefaultBlendTime;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this, "Its blend override failed, so the blend takes its usual time.");
            return DefaultBlendTime;
        }
    }

    /// <summary>Moves the blends on, and drops what a finished one covers.</summary>
    private void Advance(float seconds)
    {
        int lowest = 0;
        for (int i = 0; i < _blends.Count; i++)
        {
            _blends[i] = _blends[i] with { Time = _blends[i].Time + seconds };
            if (_blends[i].IsDone) lowest = i;
        }

        _blends.RemoveRange(0, lowest);
    }

    private CameraView Compose(Vector3 up)
    {
        CameraView view = _blends[0].Camera.View;
        for (int i = 1; i < _blends.Count; i++) view = CameraView.Blend(view, _blends[i].Camera.View, _blends[i].Weight, up);
        return view;
    }

    private void Show(in CameraView view)
    {
        Transform.SetPose(view.Position, view.Rotation);
        if (Object.Get<Camera>() is not { } camera) return;
        camera.FieldOfView = view.Lens.FieldOfView;
        camera.NearDistance = view.Lens.NearDistance;
        camera.FarDistance = view.Lens.FarDistance;
    }
}
