using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Plans;

/// <summary>A value that all objects share.</summary>
internal sealed class ConstantValue(object? value) : StoredValue
{
    public override object? Make(object? present, SceneObject[] built) => value;
}
