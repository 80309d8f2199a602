using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content;

/// <summary>A mistake in a content file. Whoever reads the surrounding value logs it, leaves the value out and goes on.</summary>
internal sealed class ContentException(JToken token, string message) : Exception(message)
{
    public JToken Token { get; } = token;
}
