using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Rewards;
using Korvalo.Game.Screens.Framework.Lists;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>A step of a ladder. Where it stands in the view says how high it stands.</summary>
public abstract class LadderStep : ListRow<RewardStepData>
{
    /// <param name="reward">What can be taken there.</param>
    protected LadderStep(RewardElement reward, float width, float height)
        : base("step")
    {
        Reward = reward;
        Body = new UIElement("body") { Place = Place.Centre(width, height) };
        Children.Add(Body);
    }

    public RewardElement Reward { get; }

    /// <summary>Units above the middle of the ladder.</summary>
    public float Height { set => Body.Rect.AnchoredPosition = new Vector2(0f, value); }

    /// <summary>1 unless something else stands before it.</summary>
    public float Opacity { set => Body.Alpha = value; }

    /// <summary>Units from its middle up to what stands on it.</summary>
    public virtual float Top => 0f;

    /// <summary>All that is seen of it.</summary>
    protected UIElement Body { get; }

    /// <summary>Its reward is pressed, not the step itself.</summary>
    protected override bool IsSelectable => false;
}
