#include <stdint.h>
#include <sys/mman.h>

extern char __bss_start, _end;

/* Before it runs, the program fills ten megabytes of fresh memory with its data. Linux gives memory in small pieces, and each takes its
   time, unless it is asked for large ones. */
__attribute__((constructor)) static void use_large_pages(void)
{
    const uintptr_t page = 2 << 20;
    uintptr_t from = ((uintptr_t)&__bss_start + page - 1) & -page, to = (uintptr_t)&_end & -page;
    if (from < to) madvise((void *)from, to - from, MADV_HUGEPAGE);
}
