using Engine.Web;

namespace Velk.Sdk;

/// <summary>Sends web requests, tells their callers what came of them, and reports how long each took.</summary>
public sealed class WebRequestAgent : TransferAgent<WebRequestTask>
{
    /// <summary>Many times what a player's saves take.</summary>
    private const long LongestAnswer = 10_000_000;

    protected override WebRequest Open(WebRequestTask task)
    {
        // An empty body lets a GET carry the content type too.
        var request = new WebRequest(task.Address, task.PostData == null ? "GET" : "POST") { Body = task.PostData ?? [], LongestAnswer = LongestAnswer };
        request.Headers["Content-Type"] = "application/json;charset=UTF-8";
        foreach ((string name, string value) in task.HttpHead) request.Headers[name] = value;
        return request;
    }

    protected override void TellStart(WebRequestTask task) => Tell(task, 0, new WebRequestStartEventArgs(task));

    protected override void TellSuccess(WebRequestTask task, WebRequest answered)
    {
        Report(task, "1", default, "");
        Tell(task, 1, new WebRequestSuccessEventArgs(task, answered.Bytes));
    }

    protected override void TellFailure(WebRequestTask task, TransferError error)
    {
        Report(task, "0", error.Fault, error.Message);
        Tell(task, 2, new WebRequestFailureEventArgs(task, error.Message));
    }

    private void Report(WebRequestTask task, string result, TransferFault fault, string message) =>
        ReportManager.Instance.ReportGameNetInfo(0, task.Address, result, (int)fault, message, (int)(Math.Min(WaitTime, task.Timeout) * 1000));

    private static void Tell(WebRequestTask task, int state, WebRequestBaseEventArgs told)
    {
        task.ResultCallBack?.Invoke(state, told);
        told.Clear();
    }
}
