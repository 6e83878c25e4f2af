namespace Zelvora.ZVPlugins;

/// <summary>What an advert that was shown has earned.</summary>
public sealed class ZVPILRDData
{
    public double revenue;
    public string currency = "";
    public string precision = "";
    public string responseId = "";
    public string network = "";
}
