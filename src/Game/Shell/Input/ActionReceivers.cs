using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>Those who listen to all actions of a map at once.</summary>
/// <param name="bind">Tells which of a receiver's handlers belongs to which action.</param>
internal sealed class ActionReceivers<T>(Func<T, (InputAction Action, Action<InputActionNews> Handler)[]> bind)
    where T : class
{
    private readonly List<T> _receivers = [];

    /// <summary>Nobody is added twice.</summary>
    public void Add(T? receiver)
    {
        if (receiver is null || _receivers.Contains(receiver)) return;
        _receivers.Add(receiver);
        foreach ((InputAction action, Action<InputActionNews> handler) in bind(receiver))
        {
            action.Started += handler;
            action.Performed += handler;
            action.Cancelled += handler;
        }
    }

    public void Remove(T receiver)
    {
        if (_receivers.Remove(receiver)) Detach(receiver);
    }

    /// <summary>Puts one in the place of all others.</summary>
    public void Set(T? receiver)
    {
        foreach (T old in _receivers) Detach(old);
        _receivers.Clear();
        Add(receiver);
    }

    private void Detach(T receiver)
    {
        foreach ((InputAction action, Action<InputActionNews> handler) in bind(receiver))
        {
            action.Started -= handler;
            action.Performed -= handler;
            action.Cancelled -= handler;
        }
    }
}
