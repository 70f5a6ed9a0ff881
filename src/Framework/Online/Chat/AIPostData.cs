namespace GameFramework;

/// <summary>A question, with what was said before it.</summary>
public sealed class AIPostData
{
    public List<MessagesData> messages = [];

    public sealed class MessagesData
    {
        public string role = "";
        public string content = "";
    }
}
