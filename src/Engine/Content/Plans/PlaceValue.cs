using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>Another of the objects that are made together, or one of its components.</summary>
internal sealed class PlaceValue(int place, int component) : StoredValue
{
    public const int Itself = -1;
    public const int ItsTransform = -2;

    public override bool Names(Predicate<int> isMeant) => isMeant(place);

    public override object Make(object? present, SceneObject[] built) => component switch
    {
        Itself => built[place],
        ItsTransform => built[place].Transform,
        _ => built[place].Components[component],
    };
}
