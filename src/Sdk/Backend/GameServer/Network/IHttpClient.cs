namespace Corvantis.Network;

/// <summary>Sends JSON to paths of one server.</summary>
public interface IHttpClient
{
    Task<ResponseMessage<TSuccessData, TErrorData>> SendAsync<TRequestMessage, TSuccessData, TErrorData>(
        string path, HttpMethod method, TRequestMessage requestMessage) where TRequestMessage : RequestMessage;

    /// <param name="postContent">The JSON text of the body.</param>
    Task<ResponseMessage<TSuccessData, TErrorData>> SendAsync<TSuccessData, TErrorData>(
        string path, HttpMethod method, string postContent, bool signed);
}
