namespace Korvalo.Engine.Animation.Rigs;

/// <summary>
/// Lets the constraints below its object correct, in their order, what clips have done with a body: hands that stay on the handlebar,
/// hips that follow the saddle.
/// </summary>
public sealed class RigBuilder : Animated
{
    private readonly List<RigConstraint> _constraints = [];

    private protected override bool GoesFirst => false;

    /// <summary>Finds all constraints and lets them take measure of the body as it stands now. Call it when either has changed.</summary>
    public void Build()
    {
        _constraints.Clear();
        Object.CollectInChildren(_constraints, includeInactive: true);
        foreach (RigConstraint constraint in _constraints) constraint.Measure();
    }

    protected internal override void OnStart() => Build();

    protected internal override void OnAnimate()
    {
        for (int i = 0; i < _constraints.Count; i++)
        {
            if (_constraints[i] is { IsRunning: true, Weight: > 0f } constraint) constraint.Solve();
        }
    }
}
