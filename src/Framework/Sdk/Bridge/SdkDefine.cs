namespace Velk.Sdk;

/// <summary>Names that the device and the game agree on.</summary>
public static class SdkDefine
{
    public const string AdsClassName = "com.kestrune.ad.AdsManagerTemplate";
    public const string ReportClassName = "com.kestrune.common.BaseActivityHelper";

    /// <summary>The online parameter that switches addresses for tests on.</summary>
    public const string DParam = "NetDType";

    /// <summary>Ways to ask for a rating, as an online parameter names them.</summary>
    public static class EvaluateDefine
    {
        public const string EvaluateType0 = "0";
        public const string EvaluateType1 = "1";
        public const string EvaluateType2p1 = "2.1";
        public const string EvaluateType2p4 = "2.4";
        public const string EvaluateType2p5 = "2.5";
        public const string EvaluateType2p51 = "2.51";
        public const string EvaluateType3p4 = "3.4";
        public const string EvaluateType3p5 = "3.5";
    }
}
