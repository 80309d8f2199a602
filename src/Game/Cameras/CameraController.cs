using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Cameras;

/// <summary>
/// The camera that shows the ride. It follows the player's bike from the side, hands over to other cameras where levels ask for it,
/// and stays behind when the rider crashes. It outlives the levels, and so hears of each new bike before they do.
/// </summary>
public sealed partial class CameraController : Component
{
    /// <summary>The real camera; the one on the same object if none is named.</summary>
    public Camera? cam;

    /// <summary>Follows the player's bike.</summary>
    public VirtualCamera? BikeCam;

    /// <summary>Metres that any camera sees at most.</summary>
    public float FarClippingPlane = 1000f;

    public float NearClipPlane = 0.1f;

    private SceneObject _target = null!;
    private Transform? _replayBike;

    public static CameraController? Instance { get; private set; }

    public Camera Camera => cam ??= Object.Get<Camera>()!;

    public float GetFarClippingPlane => FarClippingPlane;

    /// <summary>The player's bike.</summary>
    public BikeController? BikeToFollow
    {
        get => field.OrNull();
        private set;
    }

    /// <summary>That of the bike that is followed, in metres per second.</summary>
    public Vector3 Velocity => IsReplay ? Run?.ReplayGhost?.Velocity ?? Vector3.Zero : BikeToFollow?.Velocity ?? Vector3.Zero;

    public bool IsAlive => IsReplay ? Run?.ReplayGhost is { IsAlive: true } : BikeToFollow is { IsAlive: true };

    private static LevelController? Run => LevelController.Instance;

    private static bool IsReplay => Run is { GameType: GameType.Repaly };

    /// <summary>Lets the player look through this camera, or through none of the ride's.</summary>
    public void SetGameCameraEnabled(bool isEnabled)
    {
        if (isEnabled) CameraProvider.OnCameraChanged(Camera);
        Object.IsActiveItself = isEnabled;
    }

    /// <summary>A copy of what the bike is seen through.</summary>
    public Lens GetCameraLens() => BikeCam?.Lens ?? new Lens();
}
