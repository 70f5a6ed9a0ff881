namespace GameFramework;

/// <summary>What the file of the preferences holds.</summary>
public sealed class UserData
{
    public List<UserVariable?>? UserDataList;
}
