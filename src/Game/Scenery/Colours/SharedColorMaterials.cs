using System.Runtime.CompilerServices;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Colours;

/// <summary>Materials in other colours, one for all who ask for the same. They are kept as long as the material that they are copies of.</summary>
public static partial class SharedColorMaterials
{
    private static readonly ConditionalWeakTable<Material, Dictionary<Variant, Material>> Copies = [];

    /// <summary>A copy in which one colour is different; none of none. Colours that look the same share one.</summary>
    public static Material? Get(Material? source, string property, Colour colour)
    {
        var variant = new Variant([property], [colour]);
        if (Find(source, variant) is { } old) return old;
        if (Add(source, variant, $"Shared {colour.ToHex()[..6]}") is not { } copy) return null;
        copy.Set(property, colour);
        return copy;
    }

    /// <inheritdoc cref="Get(Material, string, Colour)"/>
    public static Material? Get(Material? source, Variant variant)
    {
        if (Find(source, variant) is { } old) return old;
        Material? copy = Add(source, variant, "Shared variant");
        if (copy is not null) variant.ApplyTo(copy);
        return copy;
    }

    private static Material? Find(Material? source, Variant variant) =>
        source is not null && Copies.TryGetValue(source, out Dictionary<Variant, Material>? copies) ? copies.GetValueOrDefault(variant) : null;

    private static Material? Add(Material? source, Variant variant, string name)
    {
        if (source is null)
        {
            D.LogError($"{nameof(SharedColorMaterials)}: source material is null");
            return null;
        }

        Material copy = source.Copy();
        copy.Name = $"{source.Name} ({name})";
        return Copies.GetOrCreateValue(source)[variant] = copy;
    }
}
