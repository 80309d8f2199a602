namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainCreator
{
    /// <summary>When a train sets off. Content holds the numbers.</summary>
    public enum StartMethod
    {
        Immediately = 0,

        /// <summary>With the run.</summary>
        GameStart = 1,

        /// <summary>When a <see cref="Trigger_StartTrain"/> says so.</summary>
        Trigger = 2,
    }
}
