using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Scenery.Seasons;

/// <summary>Gives its object the look that belongs to the level's theme, so that one template serves in many lands.</summary>
public sealed class SetMaterialInTheme : Component
{
    public List<Data> ThemeData = [];

    public void SetMaterial()
    {
        LevelController? run = LevelController.Instance;
        Theme theme = run is { DEBUG_TESTAUSTILA: true }
            ? run.MetaData?.Theme ?? Theme.None
            : run?.CurrentLevelData?.Theme ?? Theme.None;
        if (ThemeData.Find(entry => entry.Theme == theme) is { } found) Object.Get<MeshRenderer>()?.Material = found.Material;
    }

    protected override void OnStart() => SetMaterial();

    public sealed class Data
    {
        public Theme Theme;

        public Material? Material;
    }
}
