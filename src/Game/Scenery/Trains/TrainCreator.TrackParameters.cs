using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>Rails and what they lie on. Lengths in metres.</summary>
    public sealed class TrackParameters
    {
        /// <summary>Of a sleeper, along the track.</summary>
        public float _BeamWidth = 0.5f;

        public float _BeamHeight = 0.5f;

        /// <summary>From sleeper to sleeper.</summary>
        public float _BeamDivision = 5f;

        /// <summary>How far sleepers reach beyond the rails.</summary>
        public float _BeamExtraLength = 0.5f;

        /// <summary>How far the tops of the sleepers lie above the foot of the rails.</summary>
        public float BeamOffset;

        /// <summary>How wide and high a rail is.</summary>
        public float _TrackWidth = 0.4f;

        /// <summary>Closes the rails below, for tracks that are seen from there.</summary>
        public bool DrawTrackBotton;

        public TrainData.MaterialType TrackMaterial = TrainData.MaterialType.Steel;

        /// <summary>Used in place of <see cref="TrackMaterial"/>.</summary>
        public Material? OverridedTrackMaterial;

        public TrainData.MaterialType BeamMaterial = TrainData.MaterialType.Stone;

        /// <summary>Used in place of <see cref="BeamMaterial"/>.</summary>
        public Material? OverridedBeamMaterial;

        internal TrackParameters ToSafe(SafeNumbers values)
        {
            var safe = (TrackParameters)MemberwiseClone();
            safe._BeamWidth = values.Keep(nameof(_BeamWidth), _BeamWidth, 0f, 20f);
            safe._BeamHeight = values.Keep(nameof(_BeamHeight), _BeamHeight, 0f, 20f);
            safe._BeamDivision = values.Keep(nameof(_BeamDivision), _BeamDivision, 0.1f, 1000f);
            safe._BeamExtraLength = values.Keep(nameof(_BeamExtraLength), _BeamExtraLength, -10f, 20f);
            safe.BeamOffset = values.Keep(nameof(BeamOffset), BeamOffset, -20f, 20f);
            safe._TrackWidth = values.Keep(nameof(_TrackWidth), _TrackWidth, 0.01f, 10f);
            return safe;
        }
    }
}
