/*
 * Dresses a spectator once its body stands. One number out of a small range seeds a random source
 * of its own, and the picture column and four colours are drawn from that, so equal seeds with
 * equal palettes and switches give equal variants, for which SharedColorMaterials can hand out the
 * same material. The hat is chosen apart from this, by shared chance, and comes after the clothes,
 * so it isn't there yet when the body's parts are recoloured.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Colours;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Crowds;

/// <content>What they wear. There are only so many outfits, and who wears the same one shares its materials.</content>
public sealed partial class CrowdCharacter
{
    private const int OUTFIT_COUNT = 24;

    /// <summary>Outfits lie side by side in the picture of their clothes.</summary>
    private const int Columns = 4;

    /// <summary>
    /// The order must match the colours given to the variant: skin, shirt, pants, shoes.
    /// </summary>
    private static readonly string[] PARTS_COLOR_IDS = ["_PartsColorR", "_PartsColorG", "_PartsColorB", "_PartsColorA"];

    public bool UseRandomSkinColor = true;

    /// <summary>Where chance doesn't decide, or has nothing to choose from.</summary>
    public Colour SkinColor = Colour.White;

    public List<Colour> SkinColors = [];
    public bool UseRandomShirtColor = true;
    public Colour ShirtColor = Colour.White;
    public List<Colour> ShirtColors = [];
    public bool UseRandomPantsColor = true;
    public Colour PantsColor = Colour.White;
    public List<Colour> PantsColors = [];
    public bool UseRandomShoeColor = true;
    public Colour ShoeColor = Colour.White;
    public List<Colour> ShoeColors = [];

    /// <summary>Hats to choose from, each with a <see cref="CrowdAccessory"/>. An empty place stands for none.</summary>
    public List<Template?> accessories = [];

    /// <summary>
    /// An empty palette draws no number, so the colours after it come from earlier draws of the
    /// same outfit.
    /// </summary>
    private static Colour PickColor(List<Colour> palette, RandomSource outfit, Colour fallback) =>
        palette.Count > 0 ? palette[outfit.Whole(0, palette.Count)] : fallback;

    private void RandomizeShaderProperties()
    {
        // The seed runs from 0 to 23. More outfits mean more variety, but also more materials.
        var outfit = new RandomSource(RandomSource.Shared.Whole(0, OUTFIT_COUNT));
        // The order of draws from here on is part of each outfit, and changing it changes what
        // every seed looks like.
        int column = outfit.Whole(0, Columns);
        Colour skin = UseRandomSkinColor ? PickColor(SkinColors, outfit, SkinColor) : SkinColor;
        Colour shirt = UseRandomShirtColor ? PickColor(ShirtColors, outfit, ShirtColor) : ShirtColor;
        Colour pants = UseRandomPantsColor ? PickColor(PantsColors, outfit, PantsColor) : PantsColor;
        Colour shoes = UseRandomShoeColor ? PickColor(ShoeColors, outfit, ShoeColor) : ShoeColor;
        // Column 3 of 4, for example, shifts the picture by 0.75 of its width.
        var variant = new SharedColorMaterials.Variant(PARTS_COLOR_IDS, [skin, shirt, pants, shoes], "_MainTex", new Vector2(column / (float)Columns, 0f));
        foreach (MeshDrawable part in Object.GetAllInChildren<MeshDrawable>())
        {
            if (part.Material is { } source) part.Material = SharedColorMaterials.Get(source, variant);
        }
    }

    private void SetHat()
    {
        if (accessories.Count == 0 || _hatParent is null) return;
        // The template is asked before anything is created. An empty place or a hat for the other
        // sex leaves the head bare, without a second draw.
        if (accessories.GetRandomElement() is not { } template || template.Model.Get<CrowdAccessory>() is not { } kind || !kind.Suits(_isMale)) return;

        SceneObject hat = template.Create();
        hat.IsGenerated = true;
        hat.SetLayerOfAll(Object.Layer);
        hat.Parent = _hatParent.Object;
        if (kind.colorPool == CrowdAccessory.ColorPool.None) return;
        Colour colour = (kind.colorPool == CrowdAccessory.ColorPool.Torso ? ShirtColors : SkinColors).GetRandomElement();
        // The new hat is asked, not the template's model, because Renderer is only filled in when
        // a component wakes.
        if (hat.Get<CrowdAccessory>()!.Renderer is { } part) part.Material = SharedColorMaterials.Get(part.Material, "_Color", colour);
    }
}
