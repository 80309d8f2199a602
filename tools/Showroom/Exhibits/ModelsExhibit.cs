using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Showroom.Lands;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every model of the game on a turntable, one after the other.</summary>
public sealed class ModelsExhibit : Exhibit
{
    private readonly SceneObject _table = new("table") { Components = { new Turntable() } };
    private Transform? _eye;
    private Transform? _plate;
    private SceneObject? _shown;

    public override string Description => "Every model of the game on a turntable.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("models");
        scene.Add(new SceneObject("sun") { Components = { new Sun() } });
        LandLooks.Mountain.Apply(host.World.Assets);
        _eye = scene.Add(new SceneObject("eye") { Components = { new Camera { Clearing = CameraClearing.Colour, Background = Colour.FromHex("#8CCBF2") } } }).Transform;
        _plate = scene.Add(new SceneObject("plate") { Components = { new MeshRenderer { Mesh = Shapes.Ball(0.5f, 96), Material = new Material { Colour = Colour.FromHex("#6FBB45") } } } }).Transform;
        scene.Add(_table);

        string[] paths = [.. host.World.Assets.ListFiles().Where(static path => path.EndsWith(ModelLoader.Ending, StringComparison.Ordinal))];
        foreach (string path in paths) Step(Path.GetFileNameWithoutExtension(path), () => Show(host.World.Assets.Load<Model>(path)));
        if (Steps.Count > 0) Steps[0].Act();
    }

    private void Show(Model model)
    {
        _shown?.Destroy();
        _shown = model.Instantiate(_table);
        Bounds room = Bounds.Empty;
        foreach (Drawable part in _shown.GetAllInChildren<Drawable>()) room = room.Include(part.WorldBounds);

        // A flat hill with its top at the ground.
        float size = room.Size.Length();
        _plate!.LocalScale = new Vector3(size * 1.5f, size * 0.08f, size * 1.5f);
        _plate.Position = new Vector3(0f, size * -0.04f, 0f);
        _eye!.Position = new Vector3(size * 1.8f, room.Centre.Y + size * 0.4f, 0f);
        _eye.LookAt(room.Centre, Vector3.UnitY);
    }
}
