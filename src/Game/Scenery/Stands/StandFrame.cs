using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Stands;

/// <summary>Where a row of stands is, and how it is turned. Places are in the world, directions have a length of 1.</summary>
internal readonly record struct StandFrame(Vector3 Place, Vector3 Right, Vector3 Up, Vector3 Forward, SupportStandCreator.UniversalParameters Size)
{
    public StandFrame(Transform at, SupportStandCreator.UniversalParameters size)
        : this(at.Position, at.Right, at.Up, at.Forward, size)
    {
    }

    public int Count => Size.CreateMultiple ? Size.NumberOfStands : 1;

    /// <summary>From the middle to the right leg.</summary>
    public Vector3 Side => Size.CreateSingle ? Vector3.Zero : Right * (Size.Width / 2f);

    /// <summary>The same without any slope, however the row is turned.</summary>
    public Vector3 LevelSide
    {
        get
        {
            Vector3 heading = (Forward with { Y = 0f }).ToDirection();
            return (heading == Vector3.Zero ? Vector3.UnitX : new Vector3(heading.Z, 0f, -heading.X)) * (Size.Width / 2f);
        }
    }

    /// <summary>Where the last stand of the row is.</summary>
    public Vector3 End => At(Size.CreateMultiple ? Size.NumberOfStands - 1 : 0);

    public Vector3 At(int stand) => Place + Forward * (Size.DistanceBetweenStands * stand);
}
