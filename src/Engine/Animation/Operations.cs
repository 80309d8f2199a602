using Korvalo.Engine.Diagnostics;

namespace Korvalo.Engine.Animation;

/// <summary>What is to happen when a timeline or clip calls for it by name.</summary>
internal sealed class Operations
{
    private readonly Dictionary<string, Action> _known = [];

    /// <summary>Says what an operation does, in place of what it did before.</summary>
    public void Bind(string operation, Action act) => _known[operation] = act;

    public void Call(string operation, object caller)
    {
        if (!_known.TryGetValue(operation, out Action? act))
        {
            Log.Error($"Nobody has said what \"{operation}\" does, so it goes on without it.", caller);
            _known[operation] = static () => { };
            return;
        }

        try
        {
            act();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, caller, $"\"{operation}\" failed. Everything else goes on.");
        }
    }
}
