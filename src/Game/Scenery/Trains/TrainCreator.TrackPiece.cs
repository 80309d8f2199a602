using Korvalo.Engine.Maths;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>A straight line or an arc, as seen from above.</summary>
    public sealed partial class TrackPiece
    {
        public PieceType Type = PieceType.Straight;

        /// <summary>Metres of a straight piece.</summary>
        public float Length;

        /// <summary>Metres.</summary>
        public float Radius;

        /// <summary>Degrees that an arc turns: positive to the right, negative to the left.</summary>
        public float Angle;

        public bool IsLine => Type == PieceType.Straight;

        /// <param name="longest">Metres that it may have.</param>
        internal PathPiece ToSafe(SafeNumbers values, float longest)
        {
            if (IsLine) return new PathPiece { Length = values.Keep(nameof(Length), Length, 0f, longest) };
            float radius = values.Keep(nameof(Radius), Radius, 0f, longest);
            float mostTurn = longest / MathF.Max(radius, 1f) * Rotations.ToDegrees;
            return new PathPiece
            {
                Type = PathPiece.PieceType.Circle,
                Radius = radius,
                Angle = values.Keep(nameof(Angle), Angle, -mostTurn, mostTurn),
            };
        }
    }
}
