/*
 * Names the kinds of element that popup components declare themselves to be. The strings equal the
 * type names in ElementLayoutConverter, which lacks container and button because those elements
 * expect no content.
 */
using System.Runtime.Serialization;

namespace Corvantis.LiveOps;

/// <summary>The types of popup elements.</summary>
public enum ElementTypeManifest
{
    [EnumMember(Value = "text")] Text,
    [EnumMember(Value = "container")] Container,
    [EnumMember(Value = "button")] Button,
    [EnumMember(Value = "offer_container")] OfferContainer,
    [EnumMember(Value = "app_link_button")] AppLinkButton,
    [EnumMember(Value = "piggy_offer_container")] PiggyOfferContainer,
    [EnumMember(Value = "piggy_bank_container")] PiggyBankContainer,
    [EnumMember(Value = "timer")] Timer,
    [EnumMember(Value = "text_localised")] TextLocalised,
    [EnumMember(Value = "creative_close")] CreativeClose,
}
