using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Sprites;

/// <summary>Lets a flat picture vanish before the camera sees it from its edge.</summary>
public sealed class FadeSpriteByCameraAngle : Component
{
    /// <summary>1 to 5: how long it stays clear before it fades.</summary>
    public float Falloff = 2f;

    /// <summary>Degrees from facing the camera, from which on it can't be seen.</summary>
    public float FullTransparentAngle = 90f;

    /// <summary>Degrees from facing the camera, up to which it is all there.</summary>
    public float FullVisibleAngle;

    private Transform? _camera;
    private SpriteRenderer? _sprite;
    private float _greatestOpacity;

    public void SetCamera(Camera cam) => _camera = cam.Transform;

    /// <summary>Another camera may have come while it was off.</summary>
    protected override void OnEnabled()
    {
        CameraProvider.CameraChanged += SetCamera;
        _camera = CameraProvider.GetMainCameraTransform();
    }

    protected override void OnDisabled() => CameraProvider.CameraChanged -= SetCamera;

    protected override void OnStart()
    {
        _camera ??= CameraProvider.GetMainCameraTransform();
        _sprite = Object.Get<SpriteRenderer>();
        _greatestOpacity = _sprite?.Colour.A ?? 0f;
    }

    protected override void OnFrame()
    {
        if (_camera is null || !_camera.Object.IsAlive() || !_sprite.IsAlive()) return;
        _sprite.Colour = _sprite.Colour with { A = FindOpacity(_camera.Position - Transform.Position) };
    }

    private float FindOpacity(Vector3 toCamera)
    {
        if (_greatestOpacity <= 0f || FullTransparentAngle == FullVisibleAngle) return 0f;
        float distance = toCamera.Length();
        float facing = distance > 0.00001f ? MathF.Abs(Vector3.Dot(toCamera / distance, Transform.Forward)) : 0f;
        float angle = MathF.Acos(MathF.Min(1f, facing)) / Rotations.ToRadians;
        float seen = Numbers.Clamp01((angle - FullTransparentAngle) / (FullVisibleAngle - FullTransparentAngle));
        return _greatestOpacity * (1f - MathF.Pow(1f - Numbers.Clamp01(seen / _greatestOpacity), Falloff));
    }
}
