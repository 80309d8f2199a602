using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Levels.Boards;

/// <summary>
/// The picture on a board in a level: a place that the player can ride to as well. It is read when the board is put up, and freed when the
/// board goes. A tap brings another.
/// </summary>
public sealed class GadsmePlacement : Component
{
    /// <summary>Where there is no picture, looking for one in each frame would help nobody.</summary>
    private const float SecondsUntilNextTry = 10f;

    /// <summary>In metres: along the way, and upwards.</summary>
    public Vector2 size = new(3.2f, 1.8f);

    /// <summary>It heeds taps.</summary>
    public bool clickInteraction = true;

    /// <summary>After so long it shows the next picture by itself; 0 for never.</summary>
    public float secondsEach;

    private readonly Material _material = new("textured") { Name = "board" };
    private AssetLoading<Texture>? _coming;
    private Texture? _picture;
    private MeshRenderer? _face;
    private int _shown = -1;
    private float _shownFor;

    public event Action? ContentLoaded;

    public event Action? ContentFailed;

    /// <summary>Somebody has tapped it.</summary>
    public void Interact(Vector3 point)
    {
        if (_coming is null) LoadAnother();
    }

    protected override void OnWake()
    {
        // The picture shines a little, or one behind the sun would be dark.
        _material.Set("_Glow", 0.25f);
        Object.Components.Add(_face = new MeshRenderer { Mesh = MakeFace(size), Materials = [_material], IsEnabled = false });
    }

    protected override void OnFrame()
    {
        _shownFor += World.Clock.FrameTime;
        bool isDue = _picture is not { IsDestroyed: false } || (secondsEach > 0f && _shownFor > secondsEach);
        if (_coming is null && isDue && _shownFor >= 0f && GadsmeHandler.Client is { IsInitialized: true }) LoadAnother();
        if (_coming is not { IsDone: true } coming) return;
        _coming = null;
        _shownFor = 0f;
        Free();
        _material.Texture = _picture = coming.Asset;
        _face!.IsEnabled = true;
        Callbacks.Raise(ContentLoaded, this);
    }

    protected override void OnDisabled()
    {
        _coming = null;
        Free();
    }

    /// <summary>Stands upright and is seen from the side of the camera.</summary>
    private static Mesh MakeFace(Vector2 size)
    {
        var face = new Mesh("board");
        foreach ((float along, float up) in (ReadOnlySpan<(float, float)>)[(0f, 0f), (0f, 1f), (1f, 1f), (1f, 0f)])
        {
            face.Vertices.Add(new Vector3(0f, up * size.Y, (along - 0.5f) * size.X));
            face.Normals.Add(Vector3.UnitX);
            face.TextureCoordinates[0].Add(new Vector4(along, up, 0f, 0f));
        }

        face.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        face.Apply();
        return face;
    }

    private void LoadAnother()
    {
        int here = LevelController.Instance?.LevelID ?? -1;
        int[] others = [.. LevelDataManager.Instance?.GetNormalLevelIDs().Where(id => id != here && id != _shown && World.Assets.Has(PathOf(id))) ?? []];
        if (others.Length == 0)
        {
            _shownFor = -SecondsUntilNextTry;
            Callbacks.Raise(ContentFailed, this);
            return;
        }

        _shown = others[Random.Shared.Next(others.Length)];
        _coming = World.Assets.LoadInBackground<Texture>(PathOf(_shown));
    }

    private static string PathOf(int level) => $"textures/levels/{level}.jpg";

    /// <summary>Another board may show the same one, so it is only set aside.</summary>
    private void Free()
    {
        if (_picture is null) return;
        _face!.IsEnabled = false;
        _material.Texture = null;
        if (!_picture.IsDestroyed) World.Picture.Renderer?.SetAside(_picture);
        _picture = null;
    }
}
