namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    public sealed partial class TrackPiece
    {
        /// <summary>Content holds the numbers. Whatever is not straight is an arc.</summary>
        public enum PieceType
        {
            Null = 0,
            Straight = 1,
            Circle = 2,
        }
    }
}
