/*
 * Follows CameraProvider.CurrentCamera from no camera at all, to the main one, to one announced by
 * OnCameraChanged, and back once that one is destroyed. The steps build on each other in one
 * scene, so their order matters.
 */
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class CameraProviderTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheViewFallsBackToTheMainCamera()
    {
        Assert.Null(CameraProvider.GetMainCameraTransform());
        // A camera that draws into a texture is passed over, even though it was added first.
        _game.Add(new Camera { Target = new RenderTexture("mirror", 8, 8) });
        Camera main = _game.Add(new Camera());
        Assert.Same(main, CameraProvider.CurrentCamera);

        var told = new List<Camera>();
        VirtualCamera shown = _game.Add(new VirtualCamera());
        var own = new Camera();
        _game.Scene.Add(new SceneObject { Components = { own, new CameraBrain() } });
        _game.RunFrames();
        CameraProvider.CameraChanged += told.Add;
        CameraProvider.OnCameraChanged(own);
        // The event is static, so the list must be taken off again.
        CameraProvider.CameraChanged -= told.Add;
        Assert.Equal([own], told);
        // The announcement also sets the shown virtual camera's lens to perspective.
        Assert.Equal((own, ProjectionOverride.Perspective), (CameraProvider.CurrentCamera, shown.Lens.ProjectionOverride));

        own.Object.Destroy();
        _game.RunFrames();
        Assert.Same(main, CameraProvider.CurrentCamera);
    }
}
