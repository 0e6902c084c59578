/*
 * Classifies how a request ended; HTTP error codes can still be Completed.
 */
namespace Corvantis.Network;

public enum StatusCode { Completed, Failed, ServerError }
