/*
 * An asset that can link to another, even in a circle; IsReady shows that OnLoaded has run.
 */
using Korvalo.Engine.Content;

namespace Korvalo.Engine.Tests.Content;

public sealed class GadgetData : DataAsset
{
    public int Price;
    public GadgetData? Next;

    [NotStored]
    public bool IsReady;

    protected internal override void OnLoaded() => IsReady = true;
}
