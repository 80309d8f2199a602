using System.Numerics;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Every model of the game on a turntable, one after the other.</summary>
public sealed class ModelsExhibit : Exhibit
{
    private readonly SceneObject _table = new("table") { Components = { new Turntable() } };
    private Transform? _eye;
    private SceneObject? _shown;

    public override string Description => "Every model of the game on a turntable.";

    public override void Open(Host host)
    {
        Scene scene = host.World.Scenes.Create("models");
        SceneObject sun = scene.Add(new SceneObject("sun") { Components = { new Sun { Intensity = 2.3f, Colour = Colour.FromHex("#FFE2AE") } } });
        sun.Transform.Rotation = Rotations.Look(new Vector3(-0.55f, -0.62f, -0.42f));
        _eye = scene.Add(new SceneObject("eye") { Components = { new Camera() } }).Transform;
        _table.Children.Add(new SceneObject("plate") { Components = { new MeshRenderer { Mesh = Shapes.Ball(0.5f, 64), Material = new Material { Colour = Colour.FromHex("#FFF1DC") } } } });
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

        float size = room.Size.Length();
        _table.Children[0].Transform.LocalScale = new Vector3(size, 0.05f, size);
        _eye!.Position = new Vector3(size * 1.75f, room.Centre.Y + size * 0.45f, 0f);
        _eye.LookAt(room.Centre, Vector3.UnitY);
    }
}
