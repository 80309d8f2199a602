using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Caves;

public sealed partial class CaveCreator
{
    /// <summary>The wall along a line.</summary>
    public sealed class CustomParameters
    {
        /// <summary>Metres that it hangs down from the line.</summary>
        public float WallHeight = 20f;

        /// <summary>Degrees about the line; at 90 it lies level.</summary>
        public float WallAngle;

        public bool DrawCeiling = true;

        /// <summary>Metres that the ceiling reaches aside from the line.</summary>
        public float CeilingLength = 10f;

        /// <summary>
        /// Lets it reach out over those who look at the wall, and face down: a cave. Otherwise it lies behind the wall and faces up: a rock.
        /// </summary>
        public bool InvertCeilingDirection;

        internal CustomParameters ToSafe(SafeNumbers values) => new()
        {
            WallHeight = values.Keep(nameof(WallHeight), WallHeight, 0f, 1000f),
            WallAngle = values.Keep(nameof(WallAngle), WallAngle, -360f, 360f),
            DrawCeiling = DrawCeiling,
            CeilingLength = values.Keep(nameof(CeilingLength), CeilingLength, 0f, 1000f),
            InvertCeilingDirection = InvertCeilingDirection,
        };
    }
}
