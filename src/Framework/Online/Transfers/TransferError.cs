namespace Velk.Sdk;

/// <summary>Why a transfer failed.</summary>
/// <param name="ResponseCode">What the server answered, such as 404; 0 when it did not.</param>
public readonly record struct TransferError(TransferFault Fault, string Message, int ResponseCode = 0);

/// <summary>Reports carry these numbers.</summary>
public enum TransferFault
{
    /// <summary>It took too long, or this machine could not do its part.</summary>
    Local = 0,
    Network = 1,
    Server = 2,
}
