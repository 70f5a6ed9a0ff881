namespace Velk.Sdk;

/// <summary>A game's own way to ask for a rating, with something in return.</summary>
public abstract class IDriveEvaluateProcedure
{
    /// <param name="kind">One of <see cref="SdkDefine.EvaluateDefine"/>.</param>
    public virtual void Start(string kind) { }

    public virtual void OnUserChoice(int stars) { }
}
