using Korvalo.Engine.Content.Formats;
using Korvalo.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Plans;

/// <summary>A value that changes in use, so that each object gets its own.</summary>
internal sealed class FormattedValue(ContentFormat format, JToken json) : StoredValue
{
    public override object Make(object? present, SceneObject[] built) => format.ReadAny(json);
}
