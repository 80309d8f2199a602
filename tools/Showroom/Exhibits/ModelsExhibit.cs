/*
 * Makes a step for each model file among the assets and shows the chosen one on a turntable. Show
 * destroys the model before it, puts the new one under the table and fits the podium to its size.
 */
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
    private Podium _podium = null!;
    private SceneObject? _shown;

    public override string Description => "Every model of the game on a turntable.";

    public override void Open(Host host)
    {
        _podium = new Podium(host.World, "models");
        _podium.Scene.Add(_table);
        foreach (string path in host.World.Assets.ListFiles())
        {
            if (!path.EndsWith(ModelLoader.Ending, StringComparison.Ordinal)) continue;
            // Only the name is read here; the model itself is loaded when its step acts, which
            // keeps opening quick.
            Step(Path.GetFileNameWithoutExtension(path), () => Show(host.World.Assets.Load<Model>(path)));
        }

        if (Steps.Count > 0) Steps[0].Act();
    }

    private void Show(Model model)
    {
        _shown?.Destroy();
        _shown = model.Instantiate(_table);
        // Grows from empty to hold the world bounds of all drawable parts, so a model of several
        // pieces is fitted as a whole.
        Bounds room = Bounds.Empty;
        foreach (Drawable part in _shown.GetAllInChildren<Drawable>()) room = room.Include(part.WorldBounds);
        _podium.Fit(room);
    }
}
