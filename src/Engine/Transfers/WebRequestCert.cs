using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Zelk.Engine;

/// <summary>Says whether a server is the one that it claims to be: as the system does, and never more leniently.</summary>
static class WebRequestCert
{
    public static bool ValidateCertificate(
        object sender,
        X509Certificate? certificateData,
        X509Chain? chain,
        SslPolicyErrors systemFinds
    ) => certificateData is not null && systemFinds == SslPolicyErrors.None;
}
