using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>Slides the two layers of a painted sky as the bike moves, the near one faster than the far one.</summary>
public sealed class SkyBoxOffset : Component
{
    /// <summary>Shows the sky. Its material has the shader "layers".</summary>
    public SceneObject? OverrideSkyboxTransform;

    /// <summary>How much of the picture passes for each metre.</summary>
    public float SkyOffsetSpeed = 0.001f;

    public float SkyOffsetSpeedY = 0.001f;

    public float GroundOffsetSpeed = 0.001f;

    public float GroundOffsetSpeedY = 0.001f;

    private const string SkyPicture = "_MainTex";
    private const string GroundPicture = "_SecondaryTex";

    private Material? _sky;
    private SceneObject? _followed;
    private Vector2 _lastSky;
    private Vector2 _lastGround;

    public void MoveOverrideSkyBoxMaterial()
    {
        if (!OverrideSkyboxTransform.IsAlive()) return;
        _sky ??= OverrideSkyboxTransform.Get<MeshDrawable>()?.OwnMaterial;
        _followed = _followed.OrNull() ?? LevelController.Instance?.PlayerBike.OrNull()?.Object;
        if (_sky is null || _followed is null) return;

        // A bike's own parent stands wherever the player came back last.
        Vector3 place = _followed.Transform.Position;
        Vector2 speed = Vector2.Zero;
        _lastSky = Approach(_lastSky, new Vector2(-place.Z * SkyOffsetSpeed, -place.Y * SkyOffsetSpeedY), ref speed);
        _lastGround = Approach(_lastGround, new Vector2(-place.Z * GroundOffsetSpeed, -place.Y * GroundOffsetSpeedY), ref speed);
        Show(_sky, SkyPicture, _lastSky);
        Show(_sky, GroundPicture, _lastGround);
    }

    protected override void OnLateFrame() => MoveOverrideSkyBoxMaterial();

    private static void Show(Material sky, string picture, Vector2 offset)
    {
        Vector4 lies = sky.GetTiling(picture);
        sky.SetTiling(picture, new Vector2(lies.X, lies.Y), offset);
    }

    /// <summary>A soft step towards a goal, as a spring does that would be there after a frame or two.</summary>
    private Vector2 Approach(Vector2 from, Vector2 goal, ref Vector2 speed)
    {
        float seconds = World.Clock.FrameTime;
        float pace = 2f / MathF.Max(0.0001f, seconds);
        float step = pace * seconds;
        float left = 1f / (1f + step + 0.48f * step * step + 0.235f * step * step * step);
        Vector2 behind = from - goal;
        Vector2 moved = (speed + pace * behind) * seconds;
        Vector2 next = goal + (behind + moved) * left;
        speed = (speed - pace * moved) * left;
        if (Vector2.Dot(goal - from, next - goal) <= 0f) return next;

        speed = Vector2.Zero;
        return goal;
    }
}
