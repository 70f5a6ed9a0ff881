namespace GameFramework;

/// <summary>Opens conversations with a service that answers questions. There is one in a game.</summary>
public sealed class AIMgr : Component
{
    private static readonly PersistentComponent<AIMgr> instance = new();
    private static readonly PerGame<AIMgr?> first = new();

    private readonly List<AIChat> chats = [];

    public static AIMgr Instance => instance.Value;

    public AIChat CreateAIChat()
    {
        var chat = new AIChat();
        chats.Add(chat);
        return chat;
    }

    /// <summary>Conversations stay open: whoever has one disposes of it.</summary>
    public void CloseChat(AIChat chat) { }

    protected override void OnWake()
    {
        if (!first.Value.Exists())
        {
            first.Value = this;
            Object.Persist();
            return;
        }
        Log.Warning("场景里面有多个AIMgr，删除后创建的一个");
        Object.DestroyNow();
    }
}
