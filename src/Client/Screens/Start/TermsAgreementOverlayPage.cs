namespace Core.UI;

/// <summary>Asks the player to read the terms of use.</summary>
public sealed class TermsAgreementOverlayPage : EntryPage;
