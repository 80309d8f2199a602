using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>Where a track leads.</summary>
    public sealed class PathParameters
    {
        private const float LongestTrack = 10000f;

        /// <summary>Balls for each metre of the track, which give its heights.</summary>
        public float BallFrequency = 0.5f;

        /// <summary>One behind the other, from the object's place along its forward direction.</summary>
        public List<TrackPiece> TrackPieces = [];

        internal float KeepBallFrequency(SafeNumbers values) => values.Keep(nameof(BallFrequency), BallFrequency, 0.01f, 10f);

        /// <summary>The pieces where they lie in the world, level; those without length are left out.</summary>
        internal LaidPiece[] Lay(Transform start, SafeNumbers values)
        {
            var pieces = new List<PathPiece>();
            float length = 0f;
            foreach (TrackPiece piece in TrackPieces)
            {
                PathPiece safe = piece.ToSafe(values, LongestTrack - length);
                if (safe.GetPieceLength() <= 0f) continue;
                pieces.Add(safe);
                length = MathF.Min(length + safe.GetPieceLength(), LongestTrack);
            }

            return LaidPiece.Chain(pieces, length, start.Position, start.Forward);
        }
    }
}
