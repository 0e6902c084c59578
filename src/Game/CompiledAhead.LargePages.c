#include <stdint.h>
#include <sys/mman.h>

/* Before it runs, the program fills ten megabytes of fresh memory with its data. Linux gives memory in small pieces, and each takes its
   time, unless it is asked for large ones. These begin only at certain places, and this makes the data begin there. */
__asm__(
    ".pushsection .hydrated, \"aw\", %nobits\n"
    ".balign 0x200000\n"
    "end_of_data: .skip 1\n"
    ".popsection\n");

extern char __bss_start, end_of_data;

__attribute__((constructor)) static void use_large_pages(void)
{
    const uintptr_t page = 0x200000;
    uintptr_t from = ((uintptr_t)&__bss_start + page - 1) & -page, to = (uintptr_t)&end_of_data;
    if (from < to) madvise((void *)from, to - from, MADV_HUGEPAGE);
}
