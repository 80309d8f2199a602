/*
 * Walks a delegate's listeners one by one, since invoking it whole would stop at the first
 * exception. The Raise overloads differ in how many values they pass on, and all hand a failure to
 * Report, which logs it. Listeners run in turn on the caller's thread, so Raise returns after the
 * last has ended.
 */
namespace Korvalo.Engine.Diagnostics;

/// <summary>Raises events so that a listener that fails is logged and the others are still called.</summary>
public static class Callbacks
{
    public static void Raise(Action? listeners, object? subject = null)
    {
        if (listeners is null) return;
        // Delegates don't change once made, so a listener that unsubscribes meanwhile affects the
        // next raise, not this one.
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                Report(listener, exception, subject);
            }
        }
    }

    public static void Raise<T>(Action<T>? listeners, T news, object? subject = null)
    {
        if (listeners is null) return;
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(news);
            }
            catch (Exception exception)
            {
                Report(listener, exception, subject);
            }
        }
    }

    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second, object? subject = null)
    {
        if (listeners is null) return;
        foreach (Action<T1, T2> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(first, second);
            }
            catch (Exception exception)
            {
                Report(listener, exception, subject);
            }
        }
    }

    /// <summary>
    /// Without a subject the listener's type stands in: a failing Refresh of Hud is logged under
    /// "Hud" as "Hud.Refresh failed."
    /// </summary>
    private static void Report(Delegate listener, Exception exception, object? subject)
    {
        string? owner = listener.Method.DeclaringType?.Name;
        Log.Exception(exception, subject ?? owner, $"{owner}.{listener.Method.Name} failed.");
    }
}
