using System.Numerics;

namespace Korvalo.Game.Screens.InGame.Layout;

public static partial class InGameUIPostitionController
{
    /// <summary>Where a control lies, in shares of the screen from its lower left corner, and how it looks.</summary>
    public sealed record InputPositionData
    {
        public InputType Type;

        /// <summary>What is seen, at a size of 100.</summary>
        public Point ImageMin;

        public Point ImageMax;

        /// <summary>Where it grows from, in shares of itself.</summary>
        public Point ImagePivot;

        /// <summary>What takes fingers.</summary>
        public Point HitboxMin;

        public Point HitboxMax;

        /// <summary>Per cent.</summary>
        public float Size = 100f;

        /// <summary>Per cent.</summary>
        public float Alpha = 100f;
    }

    /// <summary>A point as it is stored.</summary>
    public record struct Point
    {
        public float x;
        public float y;

        public static implicit operator Vector2(Point point) => new(point.x, point.y);

        public static implicit operator Point(Vector2 point) => new() { x = point.X, y = point.Y };
    }
}
