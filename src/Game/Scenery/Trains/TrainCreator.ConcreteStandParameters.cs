using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>A viaduct: a deck with a wall on each side, on round pillars. Lengths in metres.</summary>
    public sealed class ConcreteStandParameters
    {
        public bool CreateConcreteStand;

        /// <summary>From the middle of the track to each outer side.</summary>
        public float Width = 10f;

        public float RailingWidth = 2f;
        public float RailingHeight = 2f;

        /// <summary>From the track down to the underside of the deck.</summary>
        public float Depth = 4f;

        /// <summary>How far pillars reach down.</summary>
        public float StandHeihgt = 20f;

        public float StandWidth = 3f;

        /// <summary>From pillar to pillar.</summary>
        public float StandDivision = 30f;

        /// <summary>How many points a pillar has around it.</summary>
        public int StandFaces = 16;

        /// <summary>Degrees that the track turns from one cross-section to the next.</summary>
        public float MaxAngle = 2f;

        public float UvScale = 1f;
        public TrainData.MaterialType Material = TrainData.MaterialType.Concrete;

        /// <summary>Used in place of <see cref="Material"/>.</summary>
        public Material? OverridedMaterial;

        internal ConcreteStandParameters ToSafe(SafeNumbers values)
        {
            var safe = (ConcreteStandParameters)MemberwiseClone();
            safe.Width = Keep(nameof(Width), Width, 0.1f);
            safe.RailingWidth = values.Keep(nameof(RailingWidth), RailingWidth, 0f, safe.Width);
            safe.RailingHeight = Keep(nameof(RailingHeight), RailingHeight);
            safe.Depth = Keep(nameof(Depth), Depth);
            safe.StandHeihgt = Keep(nameof(StandHeihgt), StandHeihgt);
            safe.StandWidth = Keep(nameof(StandWidth), StandWidth);
            safe.StandDivision = Keep(nameof(StandDivision), StandDivision, 0.5f);
            safe.StandFaces = values.Keep(nameof(ConcreteStand) + nameof(StandFaces), StandFaces, 4, 64);
            safe.UvScale = Keep(nameof(UvScale), UvScale, 0.01f);
            return safe;

            float Keep(string name, float value, float min = 0f) => values.Keep(nameof(ConcreteStand) + name, value, min, 1000f);
        }
    }
}
