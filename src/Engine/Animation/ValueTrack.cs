using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Animation;

/// <summary>A number of an object that follows a curve.</summary>
public sealed class ValueTrack
{
    /// <summary>The path of the object below the animator, or just its name; the animator's own object without any.</summary>
    public string Target = "";

    /// <summary>
    /// A member of the object, its transform or one of its components: "alpha", "localPosition.y", "Lamp.intensity". A vector without
    /// a part takes the number for all of them ("localScale"); a switch is on above one half.
    /// </summary>
    public string Member = "";

    /// <summary>Over the clip's seconds.</summary>
    public Curve? Curve;

    public ValueTrack()
    {
    }

    public ValueTrack(string target, string member, Curve curve)
    {
        Target = target;
        Member = member;
        Curve = curve;
    }
}
