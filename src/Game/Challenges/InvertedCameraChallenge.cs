/*
 * Mirrors one camera by negating scale terms of its projection when its picture begins, and resets
 * the projection when it has ended. OnStarted chooses the camera and subscribes both handlers.
 * Only OnLevelDestroyed unsubscribes them, so ending the challenge leaves the mirror in place.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Challenges;

/// <summary>The ride is seen as in a mirror.</summary>
public sealed class InvertedCameraChallenge : LevelChallenge
{
    public FlipType FlipMode = FlipType.Vertical;

    private Camera? _camera;
    private Picture? _picture;

    public override LevelChallengeType Type => LevelChallengeType.InvertedCamera;

    private bool FlipHorizontal => FlipMode != FlipType.Vertical;

    private bool FlipVertical => FlipMode != FlipType.Horizontal;

    /// <summary>The mirror stays until the level is gone, also behind the page of results.</summary>
    public override void OnLevelDestroyed()
    {
        // A set _picture means that the handlers are subscribed, which makes a second call
        // harmless.
        if (_picture is null) return;
        _picture.CameraBegins -= Mirror;
        _picture.CameraEnded -= Restore;
        _picture = null;
        if (_camera.IsAlive()) Restore(_camera);
    }

    protected override void OnStarted()
    {
        // Drops the handlers of an earlier start. Subscribed twice, Mirror would negate the same
        // term twice and cancel itself out.
        OnLevelDestroyed();
        _camera = CameraController.Instance?.Camera ?? CameraProvider.CurrentCamera;
        _picture = GameWorld.Current.Picture;
        _picture.CameraBegins += Mirror;
        _picture.CameraEnded += Restore;
    }

    private void Mirror(Camera camera)
    {
        if (camera != _camera) return;
        Matrix4x4 projection = camera.Projection;
        if (FlipHorizontal) projection.M22 = -projection.M22;
        if (FlipVertical) projection.M11 = -projection.M11;
        camera.Projection = projection;
        // Mirroring one axis reverses the winding of triangles, so front faces would be taken for
        // back faces. Mirroring both is a half turn, which keeps the winding.
        camera.HasInvertedFaces = FlipMode != FlipType.Both;
    }

    private void Restore(Camera camera)
    {
        if (camera != _camera) return;
        camera.ResetProjection();
        camera.HasInvertedFaces = false;
    }

    /// <summary>How the picture is mirrored.</summary>
    public enum FlipType
    {
        /// <summary>It stands on its head.</summary>
        Horizontal,

        /// <summary>Left is right.</summary>
        Vertical,

        Both,
    }
}
