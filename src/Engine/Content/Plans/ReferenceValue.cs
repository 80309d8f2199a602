using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>
/// Names another object of the tree, or a component of it: "wheel" is a child, "../ramp" a sibling, "/start" stands at
/// the top of the file. Behind a ":" stands which component, where there are several that fit.
/// </summary>
internal sealed class ReferenceValue(string path, Type type, ContentPlace place) : StoredValue
{
    public override StoredValue Settle(in Surroundings around)
    {
        try
        {
            return Find(around);
        }
        catch (FormatException exception)
        {
            Log.Error($"{exception.Message} The reference \"{path}\" is left out.", place);
            return new ConstantValue(null);
        }
    }

    public override object Make(object? present, SceneObject[] built) =>
        throw new InvalidOperationException($"{place}: \"{path}\" has not been found yet.");

    private PlaceValue Find(in Surroundings around)
    {
        if (around.Object is null) throw new FormatException("Only objects of a scene or template can refer to one another.");

        int colon = path.IndexOf(':', StringComparison.Ordinal);
        ObjectNode target = around.Object.Find(colon < 0 ? path : path[..colon], around.Top);
        around.Object.Known.Add(target.Index);
        if (type.IsAssignableFrom(typeof(SceneObject))) return new PlaceValue(target.Index, PlaceValue.Itself);
        if (type.IsAssignableFrom(typeof(Transform))) return new PlaceValue(target.Index, PlaceValue.ItsTransform);

        string key = colon < 0 ? "" : path[(colon + 1)..];
        int component = target.Components.FindIndex(each => type.IsAssignableFrom(each.Type.Type) && (key.Length == 0 || each.Key == key));
        if (component < 0) throw new FormatException($"\"{target.Name}\" has no {(key.Length == 0 ? type.Name : key)}.");
        return new PlaceValue(target.Index, component);
    }
}
