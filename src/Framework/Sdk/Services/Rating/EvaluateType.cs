namespace Velk.Sdk;

/// <summary>The ways to ask for a rating, by the versions of <see cref="SdkDefine.EvaluateDefine"/>.</summary>
public enum EvaluateType
{
    Close,
    old,
    new2Point4,
    new2Point5,
    new2Point51,
    new3Point4,
    new3Point5,
    new2Point1,
}
