using Engine.Web;

namespace GameFramework;

/// <summary>A question on its way. Whoever asked hears one text: the answer, or what went wrong.</summary>
public sealed class AIChatRequest(int id, WebRequest request, Action<string>? answer) : IDisposable
{
    public const int Waits = 0;
    public const int Answered = 1;
    public const int Failed = 2;

    public readonly int m_id = id;
    private readonly WebRequest m_webRequest = request;
    private Action<string>? m_callBack = answer;

    /// <returns><see cref="Waits"/>, <see cref="Answered"/>, or <see cref="Failed"/>, which it has told already.</returns>
    public int Check()
    {
        if (m_webRequest.HasFailed)
        {
            m_callBack?.Invoke($"<color=#FF0500>[AI:]错误[{m_webRequest.Error}]</color>");
            return Failed;
        }
        return m_webRequest.IsDone ? Answered : Waits;
    }

    /// <summary>Tells the first text of the answer.</summary>
    public void CallBack()
    {
        string? text;
        try
        {
            text = RecordJson.Read<AIRespondData>(m_webRequest.Text)!.choices![0].message!.content;
        }
        catch (Exception error)
        {
            Log.Warning("解析服务器数据错误：" + error);
            return;
        }
        m_callBack?.Invoke(text ?? "");
    }

    public void Dispose()
    {
        m_callBack = null;
        m_webRequest.Dispose();
    }
}
