using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Colours;

/// <summary>Gives its object, and all below it, one colour by chance: for cars, crates and whatever else stands about in numbers.</summary>
public sealed class ColorRandomizer : Component, ISteady
{
    /// <summary>It takes another colour each time that it is switched on.</summary>
    public bool RunOnEnable;

    /// <summary>The colours to draw from.</summary>
    public Gradient Color = new();

    /// <summary>It takes one of a few colours, so that all who have the same one can share their materials.</summary>
    public bool UseOptimization;

    /// <summary>How many of them, evenly from the first to the last.</summary>
    public int ColorCount = 8;

    /// <summary>What is coloured, with the materials that it came with.</summary>
    private List<(MeshDrawable Part, Material?[] Sources)> _parts = [];

    public void ChangeColors()
    {
        if (UseOptimization)
        {
            ApplySharedColor();
            return;
        }

        Colour colour = Color.At(RandomSource.Shared.Fraction());
        foreach ((MeshDrawable part, _) in _parts) part.OwnMaterial?.Set("_Color", colour);
    }

    protected override void OnWake()
    {
        _parts = [.. Object.GetAllInChildren<MeshDrawable>().Select(static part => (part, part.Materials.ToArray()))];
        ChangeColors();
    }

    protected override void OnEnabled()
    {
        if (RunOnEnable) ChangeColors();
    }

    private void ApplySharedColor()
    {
        int place = RandomSource.Shared.Whole(0, ColorCount);
        Colour colour = Color.At(ColorCount >= 2 ? place / (ColorCount - 1f) : 0f);
        foreach ((MeshDrawable part, Material?[] sources) in _parts)
        {
            for (int i = 0; i < sources.Length; i++)
            {
                if (sources[i] is { } source) part.Materials[i] = SharedColorMaterials.Get(source, "_Color", colour);
            }
        }
    }
}
