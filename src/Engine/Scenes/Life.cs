using System.Diagnostics.CodeAnalysis;

namespace Korvalo.Engine.Scenes;

/// <summary>The one test for "there and not destroyed".</summary>
public static class Life
{
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing is not null && thing is not IMortal { IsDestroyed: true };

    /// <summary>Answers the thing itself, or null once it has been destroyed: for use with ?. and ??.</summary>
    public static T? OrNull<T>(this T? thing)
        where T : class => thing.IsAlive() ? thing : null;
}
