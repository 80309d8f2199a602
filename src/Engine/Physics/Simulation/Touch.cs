using System.Numerics;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Two solid colliders that touch, for as long as they do. Points are seen from the first.</summary>
internal sealed class Touch
{
    public Collider First = null!;
    public Collider Second = null!;
    public readonly List<ContactPoint> Points = [];
    public Vector3 Impulse;
    public long LastStep;
    public bool IsNew;

    public void Start(Collider first, Collider second)
    {
        First = first;
        Second = second;
        IsNew = true;
        LastStep = -1;
    }

    /// <summary>Forgets what the last step brought.</summary>
    public void BeginStep(long step)
    {
        if (LastStep == step) return;
        LastStep = step;
        Points.Clear();
        Impulse = Vector3.Zero;
    }
}
