using Korvalo.Engine.Physics;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>
/// Knows who is inside a sensor and takes many colliders for one thing: a bike enters with its first wheel and has left with its last part.
/// </summary>
/// <param name="countsLayersApart">Takes only those on the same layer for one, so that a bike and a ghost each enter and leave.</param>
internal sealed class Occupants(bool countsLayersApart)
{
    private readonly List<(Collider Own, Collider Other, bool IsRolling)> _inside = [];

    /// <param name="own">The sensor's collider: it may have several.</param>
    /// <param name="isRolling">A wheel's suspension stands on it. The wheel's ball may come and go meanwhile.</param>
    /// <returns>Whether the other one is the first.</returns>
    public bool Enter(Collider own, Collider other, bool isRolling = false)
    {
        bool isFirst = !HasAnyLike(other);
        if (!_inside.Contains((own, other, isRolling))) _inside.Add((own, other, isRolling));
        return isFirst;
    }

    /// <returns>Whether the other one was inside, and the last.</returns>
    public bool Leave(Collider own, Collider other, bool isRolling = false) => _inside.Remove((own, other, isRolling)) && !HasAnyLike(other);

    public void Clear() => _inside.Clear();

    private bool HasAnyLike(Collider other)
    {
        // Who was destroyed or switched off never leaves.
        _inside.RemoveAll(static pair => !pair.Other.IsRunning);
        foreach ((_, Collider present, _) in _inside)
        {
            if (!countsLayersApart || present.Object.Layer == other.Object.Layer) return true;
        }

        return false;
    }
}
