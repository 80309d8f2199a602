namespace Korvalo.Game.Online.Events;

public sealed partial class EventRewardLadderRotation
{
    /// <summary>A week that has an event of its own.</summary>
    public sealed class ForceEvent
    {
        public int FridaysAfterIndex = -1;
        public EventRewardLadderData? ForcedEvent;
    }
}
