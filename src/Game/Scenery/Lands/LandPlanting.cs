using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Lands;

/// <summary>Puts the things of a land where they are to stand.</summary>
internal static class LandPlanting
{
    /// <summary>In metres: so large are the fields that are in view or not as a whole.</summary>
    private const float FieldSize = 12f;

    /// <summary>Fewer of a kind stand for themselves.</summary>
    private const int SmallestField = 3;

    /// <summary>Of those that are only seen, as grass and trees are, neighbours of a kind become one field.</summary>
    public static void Plant(SceneObject land, IReadOnlyList<LandPlace> places)
    {
        foreach (IGrouping<(Template, ColourScheme, float, float), LandPlace> field in places.GroupBy(static place =>
            (place.Template, place.Colours, MathF.Floor(place.Position.X / FieldSize), MathF.Floor(place.Position.Z / FieldSize))))
        {
            SceneObject thing = field.First().Create();
            if (field.Count() >= SmallestField && thing is { Components: [MeshRenderer { Mesh: not null } look], Children.Count: 0 }) Sow(land, thing, look, field);
            else foreach (LandPlace place in field) place.Fill(land);
        }
    }

    private static void Sow(SceneObject land, SceneObject thing, MeshRenderer look, IEnumerable<LandPlace> places)
    {
        foreach (IGrouping<Mesh?, LandPlace> alike in places.GroupBy(place => place.Simplify(look.Mesh, look.Mesh!.Bounds.Through(place.ToLand))))
        {
            land.Children.Add(new SceneObject(thing.Name)
            {
                IsGenerated = true, Layer = thing.Layer, Tag = thing.Tag, IsStatic = thing.IsStatic,
                Components = { new MeshField(look, alike.Select(static place => place.ToLand)) { Mesh = alike.Key } },
            });
        }
    }
}
