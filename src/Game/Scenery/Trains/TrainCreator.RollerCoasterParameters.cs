using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>What carries a roller coaster: a beam below the track, on pairs of legs that stand apart. Lengths in metres.</summary>
    public sealed class RollerCoasterParameters
    {
        public bool CreateRollerCoaster;

        /// <summary>Round legs; otherwise they are square.</summary>
        public bool CreateRoundStands = true;

        /// <summary>How many points a round leg has around it.</summary>
        public int StandFaces = 12;

        public float BottomBeamWidht = 0.5f;
        public float StandWidth = 1f;

        /// <summary>Degrees that each leg leans.</summary>
        public float StandAngle = 30f;

        public float StandHeihght = 50f;

        /// <summary>From pair to pair.</summary>
        public float StandDivision = 15f;

        /// <summary>Degrees that the track turns from one cross-section of the beam to the next.</summary>
        public float MaxAngle = 3f;

        /// <summary>Of the beam.</summary>
        public TrainData.MaterialType Material = TrainData.MaterialType.Red;

        public bool ShouldOverrideMaterial;
        public Material? OverridedMaterial;

        /// <summary>Of the legs.</summary>
        public TrainData.MaterialType StandMaterial = TrainData.MaterialType.White;

        public bool ShouldOverrideStandMaterial;
        public Material? OverridedStandMaterial;

        internal RollerCoasterParameters ToSafe(SafeNumbers values)
        {
            var safe = (RollerCoasterParameters)MemberwiseClone();
            safe.StandFaces = values.Keep(nameof(RollerCoaster) + nameof(StandFaces), StandFaces, 4, 64);
            safe.BottomBeamWidht = values.Keep(nameof(BottomBeamWidht), BottomBeamWidht, 0.01f, 50f);
            safe.StandWidth = values.Keep(nameof(RollerCoaster) + nameof(StandWidth), StandWidth, 0f, 50f);
            safe.StandAngle = values.Keep(nameof(StandAngle), StandAngle, -80f, 80f);
            safe.StandHeihght = values.Keep(nameof(StandHeihght), StandHeihght, 0f, 1000f);
            safe.StandDivision = values.Keep(nameof(RollerCoaster) + nameof(StandDivision), StandDivision, 0.5f, 1000f);
            return safe;
        }
    }
}
