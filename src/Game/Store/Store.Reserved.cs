namespace Korb_Mirel;

public sealed partial class StorePage
{
    public void FreeKeyWatchDoubleAd() => ShowStoreAd(AdPurpose.DoubleKey);
}
