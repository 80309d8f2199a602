namespace Korvalo.Engine.UI;

/// <summary>One child after another, along one axis.</summary>
public abstract class LineLayout : Layout
{
    private readonly int _lineAxis;

    private protected LineLayout(int lineAxis) => _lineAxis = lineAxis;

    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>All children share the spare room evenly, or stand in even parts of it if their size is fixed.</summary>
    public bool SpreadsOut { get; set => Change(ref field, value); }

    /// <summary>Lays out fewer children as if there were so many: a single one is no larger than one of two, and stands where the first of them would.</summary>
    public int PreferredChildCount { get; set => Change(ref field, value); }

    /// <summary>Across the line, children without a fixed size take all the room.</summary>
    public bool FillsAcross { get; set => Change(ref field, value); }

    protected internal override Demand Measure(UIElement owner, int axis)
    {
        Demand sum = MeasureChildren(owner, axis, out _);
        float padding = Padding.Size[axis];
        return new Demand(sum.Least + padding, sum.Best + padding);
    }

    protected internal override void Arrange(UIElement owner, int axis)
    {
        float room = owner.Rect.Size[axis] - Padding.Size[axis];
        if (axis == _lineAxis) ArrangeAlong(owner, axis, room);
        else ArrangeAcross(owner, axis, room);
    }

    private void ArrangeAcross(UIElement owner, int axis, float room)
    {
        for (int i = 0; i < owner.Children.Count; i++)
        {
            if (owner.Children[i] is not UIElement child || !Counts(child)) continue;
            PlaceIn(child, axis, PaddingBefore(axis), room, child.GetDemand(axis), FillsAcross);
        }
    }

    private void ArrangeAlong(UIElement owner, int axis, float room)
    {
        Demand sum = MeasureChildren(owner, axis, out int count);
        float spare = room - sum.Best;

        // Too little room: all give way evenly between their best and their least size.
        float given = spare >= 0f || sum.Best <= sum.Least ? 1f : Math.Clamp((room - sum.Least) / (sum.Best - sum.Least), 0f, 1f);
        float perShare = spare > 0f && sum.Share > 0f ? spare / sum.Share : 0f;
        float place = PaddingBefore(axis);
        if (perShare == 0f) place += (room - float.Lerp(sum.Least, sum.Best, given)) * ShareBefore(axis);

        for (int i = 0; i < owner.Children.Count && count > 0; i++)
        {
            if (owner.Children[i] is not UIElement child || !Counts(child)) continue;
            Demand demand = child.GetDemand(axis);
            float part = float.Lerp(demand.Least, demand.Best, given) + perShare * ShareOf(demand);
            PlaceIn(child, axis, place, part, demand, fills: true);
            place += part + Spacing;
        }
    }

    private Demand MeasureChildren(UIElement owner, int axis, out int count)
    {
        float least = 0f, best = 0f, share = 0f;
        count = 0;
        for (int i = 0; i < owner.Children.Count; i++)
        {
            if (owner.Children[i] is not UIElement child || !Counts(child)) continue;
            Demand demand = child.GetDemand(axis);
            count++;
            share += ShareOf(demand);
            least = axis == _lineAxis ? least + demand.Least : MathF.Max(least, demand.Least);
            best = axis == _lineAxis ? best + demand.Best : MathF.Max(best, demand.Best);
        }

        if (count > 0 && count < PreferredChildCount)
        {
            share += SpreadsOut ? PreferredChildCount - count : 0f;
            count = PreferredChildCount;
        }

        float spacing = axis == _lineAxis ? Spacing * Math.Max(0, count - 1) : 0f;
        return new Demand(least + spacing, best + spacing, share);
    }

    private float ShareOf(Demand demand) => SpreadsOut ? MathF.Max(1f, demand.Share) : demand.Share;
}
