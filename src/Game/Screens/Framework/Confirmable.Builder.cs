namespace Korvalo.Game.Screens.Framework;

public partial class Confirmable
{
    /// <summary>Puts a plain question or message together.</summary>
    public sealed class Builder : BaseBuilder<Confirmable, Builder>;
}
