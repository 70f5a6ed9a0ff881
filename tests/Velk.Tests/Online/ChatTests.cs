using Engine.Web;
using GameFramework;

namespace Velk.Tests.Online;

public sealed class ChatTests : OnlineTest
{
    [Theory]
    [InlineData(200, """{"id":"1","choices":[{"index":0,"message":{"role":"assistant","content":"Chalk the cue."}}]}""", "Chalk the cue.", 0)]
    [InlineData(200, """{"choices":[]}""", null, 1)]
    [InlineData(200, "no JSON", null, 1)]
    [InlineData(429, "{}", "<color=#FF0500>[AI:]错误[HTTP/1.1 429 Too Many Requests]</color>", 0)]
    public void Each_question_has_one_answer(int code, string answer, string? heard, int warnings)
    {
        Answers["/chat"] = (code, answer);
        using AIChat chat = AIMgr.Instance.CreateAIChat();
        List<string> told = [];
        WebRequest request = WebRequest.Post(Address + "/chat", "{}");
        chat.Await(new AIChatRequest(1, request, told.Add));
        Await(() => request.IsDone);
        chat.OnUpdate();
        chat.OnUpdate();
        Assert.Equal(heard == null ? [] : [heard], told);
        Assert.Equal(warnings, Log.Count(static line => line.StartsWith("解析服务器数据错误：")));
    }

    [Fact]
    public void A_second_manager_gives_way_to_the_first()
    {
        AIMgr first = AIMgr.Instance;
        var second = new SceneObject("Second");
        second.Add<AIMgr>();
        Assert.Equal((true, false), (first.Exists(), second.Exists()));
    }
}
