using Korvalo.Engine.Hosting;

namespace Korvalo.Showroom.Exhibits;

/// <summary>Nothing at all: shows that window and graphics driver work.</summary>
public sealed class EmptyExhibit : Exhibit
{
    public override string Description => "An empty world.";

    public override void Open(Host host)
    {
    }
}
